using Mirevale.Gameplay;
using Mirevale.LevelObjects.Breaking;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Fairground;

/// <summary>A piñata on a rope that bursts when anything hits it. The origin is the top of the rope.</summary>
public class PartyPinata : Component, IDamagable, IContactListener
{
    const int Order = -46;
    const float RopeLength = 3.2f;

    public SceneObject? Surprise;   // appears when the piñata bursts
    public BreakableCage Shell;
    public AudioSource Sound;

    public void TakeDamage(DamageArgs args) => Burst();

    public void ContactBegan(Contact contact) => Burst();

    void Burst()
    {
        if (!Object.Active)
            return;
        Shell.Break();
        Sound.Play();
        for (int angle = 0; angle < 360; angle += 90)
            FX.Particle("Confetti", Object.Position, angle);
        Surprise?.Active = true;
        Object.Active = false;
    }

    [Template("Prefabs/LevelObjects/PartyPinata")]
    static SceneObject Build()
    {
        SceneObject[] filling =
        [
            Pinata.BuildPiece("head", new(-0.6f, 0.4f)), Pinata.BuildPiece("rump", new(0.3f, 0)),
            .. new[] { "sweet", "lolly", "sweet", "lolly", "sweet", "lolly" }.Select(static (name, i) => Pinata.BuildPiece(name, new(-0.5f + i % 3 * 0.4f, -0.2f + i / 3 * 0.4f))),
        ];
        var pinata = new PartyPinata { Shell = new() { ObjectsToRelease = [.. filling] }, Sound = LevelParts.CreateSound("Audio/Level#pinata") };
        var donkey = new SceneObject("donkey", position: new(0, -RopeLength)) { pinata, pinata.Shell, LevelParts.CreatePicture("Props/pinata#donkey", Order), new Collider(Shape.Box(1.6f, 1.5f)) };
        foreach (SceneObject piece in filling)
            donkey.Add(piece);
        return new("PartyPinata")
        {
            pinata.Sound, donkey, new SceneObject("rope", scale: new(1, RopeLength / 2.4f)) { LevelParts.CreatePicture("Props/birthday#rope", Order - 1) },
        };
    }
}

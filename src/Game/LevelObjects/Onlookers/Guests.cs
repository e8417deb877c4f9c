using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Three who stand together at a party, and duck when the player flies over them. Their origin is the ground under the middle one.</summary>
public class Guests : Component, ITriggerListener
{
    /// <summary>In game seconds: of one hop, from guest to guest, and until they cheer again.</summary>
    const float HopTime = 0.45f, Delay = 0.1f, Calm = 3;
    const int Hops = 4;

    /// <summary>In metres.</summary>
    const float Hop = 0.5f, Apart = 1, HandHeight = 1.9f;

    /// <summary>In game seconds: until they are down, and until they dare to look up.</summary>
    const float DuckTime = 0.1f, Fright = 0.6f;

    static readonly Vector2 Ducked = new(1.2f, 0.5f);

    public SceneObject[] All = [];
    public AudioInfoSO CheerSound;

    double _calmAt, _dareAt;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Clock.Now < _dareAt || other.GetInParents<SController>() is not { IsPlayer: true })
            return;
        _dareAt = Clock.Now + Fright + 1;
        foreach ((int i, SceneObject guest) in All.Index())
            guest.TweenScale(Ducked, DuckTime).With(Ease.OutQuad).Then(() => guest.TweenScale(Vector2.One, DuckTime * 3).Delay(Fright + i * Delay).With(Ease.OutBack));
    }

    /// <summary>And they throw confetti.</summary>
    [SceneCall]
    public void Cheer()
    {
        if (Clock.Now < _calmAt)
            return;
        _calmAt = Clock.Now + Calm;
        AudioManager.Instance.Play(CheerSound, new() { Position = Object.Position, IsSpatial = true, CooldownTime = HopTime });   // once for all parties that cheer together
        foreach ((int i, SceneObject guest) in All.Index())
        {
            Vector2 place = guest.LocalPosition;
            Tween.Value(guest, -1, 1, HopTime, t => guest.LocalPosition = place + new Vector2(0, (1 - t * t) * Hop)).With(Ease.Linear).Delay(i * Delay).Repeat(Hops);
            FX.Particle("Confetti", guest.Position + new Vector2(0, HandHeight), 90);
        }
    }

    [Template("Prefabs/LevelObjects/Guests")]
    static SceneObject Neighbours() => Build("lady", "child", "gentleman");

    [Template("Prefabs/LevelObjects/Hosts")]
    static SceneObject Hosts() => Build("grandmother", "boy", "cook");

    [Template("Prefabs/LevelObjects/Band")]
    static SceneObject Band() => Build("trumpeter", "cymbalist", "drummer");

    static SceneObject Build(params string[] names)
    {
        var guests = new Guests
        {
            All = [.. names.Select(static (name, i) => new SceneObject(name, at: new((i - 1) * Apart, 0)) { LevelParts.Picture("Props/party#" + name, -66) })],
            CheerSound = LevelParts.EffectSound("Crowd"),
        };
        var party = new SceneObject("Guests", layer: "zone") { guests, new Collider(Shape.Box(Apart * 4, 2.4f, new(0, 3.6f))) { IsTrigger = true } };
        foreach (SceneObject guest in guests.All)
            party.Add(guest);
        return party;
    }
}

using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>Boards that block a passage until boulders smash them. Repaired when the player returns to a checkpoint.</summary>
public class Barricade : Component, IContactListener
{
    const float Height = 3.8f;
    const float RecoilSpeed = 2;   // m/s; the boulder bounces back to the left, then rolls in again

    public int Strength = 2;   // number of hits the boards withstand
    public SpriteVisual Boards;
    public Collider BoardsCollider;
    public AudioInfoSO CrashSound;

    int _hitCount;

    public void ContactBegan(Contact contact)
    {
        if (contact.OtherBody?.Get<Boulder>() is not { } boulder)
            return;
        AudioManager.Instance.PlayAt(CrashSound, Object.Position);
        if (++_hitCount > Strength)
        {
            SetIntact(false);
            SpawnSplinters(0.5f, Height);
            boulder.IsHarmless = true;   // the player may be right behind the barricade
            return;
        }
        boulder.Body.Velocity = new(-RecoilSpeed, 0);
        SpawnSplinters(Height / 3, Height / 2);
        Tween.Complete(Object);
        Object.ShakeAngle(4, 0.3f);
    }

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => SetIntact(true));

    void SpawnSplinters(float bottom, float top)
    {
        for (float y = bottom; y < top; y++)
            FX.Particle("Wood", Object.Position + new Vector2(0, y), 0);
    }

    void SetIntact(bool isIntact)
    {
        _hitCount = 0;
        (Boards.Enabled, BoardsCollider.Enabled) = (isIntact, isIntact);
    }

    /// <summary>Creates a barricade that fits the passage of a ruin.</summary>
    [Template("Prefabs/LevelObjects/Barricade")]
    static SceneObject Build()
    {
        var barricade = new Barricade { Boards = LevelParts.CreatePicture("Props/ruin#boards", -58), BoardsCollider = new(Shape.Box(0.6f, Height, new(0, Height / 2))), CrashSound = LevelParts.GetEffectSound("Crack") };
        return new("Barricade", layer: "ground") { barricade, barricade.Boards, barricade.BoardsCollider };
    }
}

using Korvo.Audio;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Onlookers;

/// <summary>Guests at a party who cheer, and duck when the player flies over them. The origin is on the ground in the middle of the group.</summary>
public class Guests : Component, ITriggerListener
{
    const float HopTime = 0.45f,   // seconds per hop
        GuestDelay = 0.1f,   // seconds from one guest to the next
        CheerCooldown = 3;   // seconds
    const int HopCount = 4;
    const float HopHeight = 0.5f, Spacing = 1, HandHeight = 1.9f;   // metres
    const float DuckDownTime = 0.1f,   // seconds
        DuckDuration = 0.6f;   // seconds the guests stay down

    static readonly Vector2 DuckScale = new(1.2f, 0.5f);

    public SceneObject[] Members = [];   // the guests, from left to right
    public AudioInfoSO CheerSound;

    double _nextCheerTime, _nextDuckTime;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Clock.Now < _nextDuckTime || other.GetInParents<SController>() is not { IsPlayer: true })
            return;
        _nextDuckTime = Clock.Now + DuckDuration + 1;
        foreach ((int i, SceneObject guest) in Members.Index())
            guest.TweenScale(DuckScale, DuckDownTime).With(Ease.OutQuad).Then(() => guest.TweenScale(Vector2.One, DuckDownTime * 3).Delay(DuckDuration + i * GuestDelay).With(Ease.OutBack));
    }

    /// <summary>Makes the guests hop and throw confetti.</summary>
    [SceneCall]
    public void Cheer()
    {
        if (Clock.Now < _nextCheerTime)
            return;
        _nextCheerTime = Clock.Now + CheerCooldown;
        AudioManager.Instance.Play(CheerSound, new() { Position = Object.Position, IsSpatial = true, CooldownTime = HopTime });   // the cooldown plays the sound only once if several groups cheer together
        foreach ((int i, SceneObject guest) in Members.Index())
        {
            Vector2 startPosition = guest.LocalPosition;
            Tween.Value(guest, -1, 1, HopTime, t => guest.LocalPosition = startPosition + new Vector2(0, (1 - t * t) * HopHeight)).With(Ease.Linear).Delay(i * GuestDelay).Repeat(HopCount);
            FX.Particle("Confetti", guest.Position + new Vector2(0, HandHeight), 90);
        }
    }

    [Template("Prefabs/LevelObjects/Guests")]
    static SceneObject BuildNeighbours() => Build("lady", "child", "gentleman");

    [Template("Prefabs/LevelObjects/Hosts")]
    static SceneObject BuildHosts() => Build("grandmother", "boy", "cook");

    [Template("Prefabs/LevelObjects/Band")]
    static SceneObject BuildBand() => Build("trumpeter", "cymbalist", "drummer");

    static SceneObject Build(params string[] names)
    {
        var guests = new Guests
        {
            Members = [.. names.Select(static (name, i) => new SceneObject(name, position: new((i - 1) * Spacing, 0)) { LevelParts.CreatePicture("Props/party#" + name, -66) })],
            CheerSound = LevelParts.GetEffectSound("Crowd"),
        };
        var party = new SceneObject("Guests", layer: "zone") { guests, new Collider(Shape.Box(Spacing * 4, 2.4f, new(0, 3.6f))) { IsTrigger = true } };
        foreach (SceneObject guest in guests.Members)
            party.Add(guest);
        return party;
    }
}

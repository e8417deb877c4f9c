using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Fair;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Clothes;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>
/// Gangsters in party hats, who sing and hop around a cake, and want a slice of it, until somebody bursts out of it. One of them faints, one believes that it belongs to the party, and the others shoot.
/// Whenever he is in it again they steal up to it.
/// </summary>
public class Level27Helper : LevelHelper
{
    /// <summary>In game seconds, from hop to hop: as in their song, which has so many of them.</summary>
    const float Beat = 0.6f;
    const int SongLength = 24, Cut = 15;

    /// <summary>Who sings or says what, by the hop, in the order of the guests.</summary>
    static readonly Dictionary<int, (int Guest, string Line)> Song = new()
    {
        [0] = (3, "Felon"), [4] = (0, "Proof"), [8] = (Boss, "Hip"), [10] = (Fainting, "Hooray"), [12] = (Cook, "Slice"), [16] = (Fainting, "Felon"), [20] = (3, "Felon"),
    };

    /// <summary>Their places among the guests.</summary>
    const int Fainting = 1, Cook = 2, Boss = 4;

    /// <summary>In metres a second.</summary>
    const float Hop = 1.7f;

    /// <summary>He holds back for so long that one of them sees the cake move.</summary>
    const float Suspicious = 0.3f;

    /// <summary>In degrees, and metres: as far as they see before and after.</summary>
    const float WeaponsUp = 62, Plate = 0.5f, Sight = 16;

    /// <summary>In game seconds before their first shot at whoever flies up, the first time and later.</summary>
    const float Surprise = 1, Warning = 0.4f;

    /// <summary>In degrees a second, degrees, and times the usual pause between two shots: they have had a glass or two.</summary>
    const float AimingSpeed = 140, Spread = 15, Slowness = 3;

    /// <summary>In game seconds: until they speak to the cake, and from knife to knife.</summary>
    const float Silence = 0.5f, Siege = 3.5f;

    /// <summary>They steal up to the cake, so fast in metres a second.</summary>
    const float Stealth = 0.9f;

    /// <summary>So near, in metres and in the order of the guests. The boss stays where he is.</summary>
    static readonly float[] Near = [4.4f, 3, 3.2f, 4.6f, 20];

    /// <summary>In game seconds, until he falls, and until that was it; and in metres a second, how fast he tips over at each metre of his height.</summary>
    const float Horror = 0.4f, Topple = 2.5f;

    /// <summary>Above what they say by themselves.</summary>
    const float Loud = 10;

    /// <summary>Him, and then the whole party.</summary>
    static readonly CameraState Close = new() { center = new(0, 2.5f), size = 2.6f }, Wide = new() { center = new(0.4f, 4.4f), size = 7.8f };

    public List<SEnemy> Guests = [];
    public SurpriseCake? Cake;

    SceneObject _knife;
    Routine? _party;

    /// <summary>At his first start. At later ones they expect him.</summary>
    [SceneCall]
    public void EndParty()
    {
        Guests.ForEach(static guest => guest.GetInChildren<Headgear>()?.Jump());
        foreach (SEnemy guest in Guests)
        {
            (guest.weapons.attackRadius, guest.weapons.Warning) = (Sight, _party == null ? Warning : Surprise);
            guest.controller.life.isSafe = false;
            if (_party != null && guest.weapons.currentWeapon is { } weapon)
                (weapon.spreadAngle, weapon.shootDelay) = (Spread, weapon.shootDelay * Slowness);
        }
        if (_party == null)
            return;
        _party.Stop();
        _party = null;
        Run(Faint(Guests[Fainting]));
        Say(Guests[Cook], "Best");
        Run(WatchCake());
    }

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => _party = Run(Party(Clock.Now)));

    protected override void OnStarted()
    {
        foreach (SEnemy guest in Guests)
        {
            (guest.weapons.attackRadius, guest.weapons.noTrackAimAngle, guest.weapons.aimingSpeed) = (Plate, WeaponsUp, AimingSpeed);
            guest.controller.life.isSafe = true;   // whoever comes down hard would hurt his foot, and scold instead of singing
        }
        _knife = new("knife") { LevelParts.Picture("Props/birthday#knife", 59) };
        Guests[Cook].controller.physicsController.GetLimb("rarm2")!.GetGraphics().Object.Add(_knife);
    }

    static void ShowParty()
    {
        CameraFollow.inst!.SetCameraState(Close, new() { time = 0 });
        CameraFollow.inst!.SetCameraState(Wide, new() { time = 1.4f });
    }

    /// <param name="start">Of the song, too.</param>
    IEnumerator<After> Party(double start)
    {
        yield return After.Seconds(ArrivalTime);
        ShowParty();
        Run(Notice());
        foreach (SEnemy guest in Guests)
            if (guest.weapons.currentWeapon == null)
                guest.controller.joy.Cheer();
        for (int hops = 0; ; hops++)
        {
            int hop = hops % SongLength;
            foreach ((int i, SEnemy guest) in Guests.Index())
                if (i % 2 == hop % 2 && guest.weapons.currentWeapon != null)
                    guest.controller.physicsController.AddVelocityToAllLimbs(new(0, Hop));
            if (Song.TryGetValue(hop, out (int Guest, string Line) part))
                Say(Guests[part.Guest], part.Line);
            if (hop == Cut)
                ThrowKnife();
            yield return After.Seconds((float)(start + (hops + 1) * Beat - Clock.Now));
        }
    }

    static void Say(SEnemy guest, string line) => guest.controller.stickStateController?.ShowDialogue(new(MFormat.Localize("Line.Party." + line), null, Loud));

    /// <summary>He has another one by the next hop.</summary>
    void ThrowKnife()
    {
        Cake!.Cut(_knife.Position);
        _knife.Active = false;
        this.Wait(() => _knife.Active = true, Beat);
    }

    IEnumerator<After> Notice()
    {
        yield return After.True(() => Cake!.Charge > Suspicious);
        Say(Guests[Fainting], "Blink");
    }

    static IEnumerator<After> Faint(SEnemy guest)
    {
        guest.controller.stickStateController!.AffectEmotion(EmotionType.Fear, 1);
        Say(guest, "Faint");
        yield return After.Seconds(Horror);
        guest.controller.moves.Slacken();
        guest.controller.physicsController.LimbsRbAction(limb => limb.Velocity = new(SUtils.ToInt(guest.controller.Orientation) * Topple * limb.Object.Position.Y, 0));
        yield return After.Seconds(Horror);
        if (IsAlive(guest))
            guest.controller.Die();
    }

    /// <summary>Whenever he waits in it again.</summary>
    IEnumerator<After> WatchCake()
    {
        while (true)
        {
            yield return After.True(() => Cake!.IsOccupied);
            yield return After.Seconds(Silence);
            if (Guests.FindLast(Stands) is { } speaker)
                Say(speaker, speaker == Guests[Boss] ? "Expensive" : speaker.weapons.currentWeapon != null ? "Again" : "Encore");
            foreach (SEnemy guest in Guests.Where(Stands))
                Run(StealUp(guest));
            while (Cake!.IsOccupied)
            {
                yield return After.Seconds(Siege);
                if (Cake.IsOccupied && Stands(Guests[Cook]))
                    ThrowKnife();
            }
        }
    }

    IEnumerator<After> StealUp(SEnemy guest)
    {
        SController figure = guest.controller;
        figure.moves.Walk();
        while (Cake!.IsOccupied && Stands(guest) && Cake.Object.Position.X - figure.GetCurrentRootT().Position.X is var way && MathF.Abs(way) > Near[Guests.IndexOf(guest)])
        {
            figure.physicsController.LimbsRbAction(limb => limb.Velocity = limb.Velocity with { X = MathF.Sign(way) * Stealth });
            yield return After.Step;
        }
        if (Stands(guest))
            figure.moves.Walk(Moves.Standing);
    }

    static bool IsAlive(SEnemy guest) => guest.Exists() && guest.controller.condition == SCondition.alive;

    static bool Stands(SEnemy guest) => IsAlive(guest) && guest.controller is { isStunned: false, isHeld: false, physicsController.HasFallen: false };
}

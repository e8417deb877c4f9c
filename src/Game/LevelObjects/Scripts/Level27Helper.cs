using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.LevelObjects.Fairground;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Outfits;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>
/// Gangsters in party hats, who sing and hop around a cake, and want a slice of it, until somebody bursts out of it. One of them faints, one believes that it belongs to the party, and the others shoot.
/// Whenever he is in it again they steal up to it.
/// </summary>
public class Level27Helper : LevelHelper
{
    /// <summary>In game seconds, from hop to hop: as in their song, which has so many of them.</summary>
    const float BeatInterval = 0.6f;
    const int SongLength = 24, CutBeat = 15;

    /// <summary>Who sings or says what, by the hop, in the order of the guests.</summary>
    static readonly Dictionary<int, (int Guest, string Line)> Song = new()
    {
        [0] = (3, "Felon"), [4] = (0, "Proof"), [8] = (BossIndex, "Hip"), [10] = (FaintingIndex, "Hooray"), [12] = (CookIndex, "Slice"), [16] = (FaintingIndex, "Felon"), [20] = (3, "Felon"),
    };

    /// <summary>Their places among the guests.</summary>
    const int FaintingIndex = 1, CookIndex = 2, BossIndex = 4;

    /// <summary>In metres a second.</summary>
    const float HopSpeed = 1.7f;

    /// <summary>He holds back for so long that one of them sees the cake move.</summary>
    const float NoticeCharge = 0.3f;

    /// <summary>In degrees, and metres: as far as they see before and after.</summary>
    const float RaisedWeaponAngle = 62, PartySightRange = 0.5f, SightRange = 16;

    /// <summary>In game seconds before their first shot at whoever flies up, the first time and later.</summary>
    const float FirstShotDelay = 1, LaterShotDelay = 0.4f;

    /// <summary>In degrees a second, degrees, and times the usual pause between two shots: they have had a glass or two.</summary>
    const float AimingSpeed = 140, SpreadAngle = 15, ShootDelayFactor = 3;

    /// <summary>In game seconds: until they speak to the cake, and from knife to knife.</summary>
    const float CommentDelay = 0.5f, KnifeInterval = 3.5f;

    /// <summary>They steal up to the cake, so fast in metres a second.</summary>
    const float SneakSpeed = 0.9f;

    /// <summary>So near, in metres and in the order of the guests. The boss stays where he is.</summary>
    static readonly float[] SneakDistances = [4.4f, 3, 3.2f, 4.6f, 20];

    /// <summary>In game seconds, until he falls, and until that was it; and in metres a second, how fast he tips over at each metre of his height.</summary>
    const float FaintDelay = 0.4f, ToppleRate = 2.5f;

    /// <summary>Above what they say by themselves.</summary>
    const float DialoguePriority = 10;

    /// <summary>Him, and then the whole party.</summary>
    static readonly CameraState CloseView = new() { center = new(0, 2.5f), size = 2.6f }, WideView = new() { center = new(0.4f, 4.4f), size = 7.8f };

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
            (guest.weapons.attackRadius, guest.weapons.Warning) = (SightRange, _party == null ? LaterShotDelay : FirstShotDelay);
            guest.controller.life.isInvulnerable = false;
            if (_party != null && guest.weapons.currentWeapon is { } weapon)
                (weapon.spreadAngle, weapon.shootDelay) = (SpreadAngle, weapon.shootDelay * ShootDelayFactor);
        }
        if (_party == null)
            return;
        _party.Stop();
        _party = null;
        Run(Faint(Guests[FaintingIndex]));
        Say(Guests[CookIndex], "Best");
        Run(WatchCake());
    }

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => _party = Run(Party(Clock.Now)));

    protected override void OnStarted()
    {
        foreach (SEnemy guest in Guests)
        {
            (guest.weapons.attackRadius, guest.weapons.noTrackAimAngle, guest.weapons.aimingSpeed) = (PartySightRange, RaisedWeaponAngle, AimingSpeed);
            guest.controller.life.isInvulnerable = true;   // whoever comes down hard would hurt his foot, and scold instead of singing
        }
        _knife = new("knife") { LevelParts.Picture("Props/birthday#knife", 59) };
        Guests[CookIndex].controller.physicsController.GetLimb("rarm2")!.GetGraphics().Object.Add(_knife);
    }

    static void ShowParty()
    {
        CameraFollow.inst!.SetCameraState(CloseView, new() { time = 0 });
        CameraFollow.inst!.SetCameraState(WideView, new() { time = 1.4f });
    }

    /// <param name="start">Of the song, too.</param>
    IEnumerator<After> Party(double start)
    {
        yield return After.Seconds(ArrivalTime);
        ShowParty();
        Run(NoticeCake());
        foreach (SEnemy guest in Guests)
            if (guest.weapons.currentWeapon == null)
                guest.controller.cheerController.Cheer();
        for (int hops = 0; ; hops++)
        {
            int hop = hops % SongLength;
            foreach ((int i, SEnemy guest) in Guests.Index())
                if (i % 2 == hop % 2 && guest.weapons.currentWeapon != null)
                    guest.controller.physicsController.AddVelocityToAllLimbs(new(0, HopSpeed));
            if (Song.TryGetValue(hop, out (int Guest, string Line) part))
                Say(Guests[part.Guest], part.Line);
            if (hop == CutBeat)
                ThrowKnife();
            yield return After.Seconds((float)(start + (hops + 1) * BeatInterval - Clock.Now));
        }
    }

    static void Say(SEnemy guest, string line) => guest.controller.stickStateController?.ShowDialogue(new(MFormat.Localize("Line.Party." + line), null, DialoguePriority));

    /// <summary>He has another one by the next hop.</summary>
    void ThrowKnife()
    {
        Cake!.ThrowKnife(_knife.Position);
        _knife.Active = false;
        this.Wait(() => _knife.Active = true, BeatInterval);
    }

    IEnumerator<After> NoticeCake()
    {
        yield return After.True(() => Cake!.Charge > NoticeCharge);
        Say(Guests[FaintingIndex], "Blink");
    }

    static IEnumerator<After> Faint(SEnemy guest)
    {
        guest.controller.stickStateController!.AffectEmotion(EmotionType.Fear, 1);
        Say(guest, "Faint");
        yield return After.Seconds(FaintDelay);
        guest.controller.movement.GoLimp();
        guest.controller.physicsController.LimbsRbAction(limb => limb.Velocity = new(SUtils.ToInt(guest.controller.Orientation) * ToppleRate * limb.Object.Position.Y, 0));
        yield return After.Seconds(FaintDelay);
        if (IsAlive(guest))
            guest.controller.Die();
    }

    /// <summary>Whenever he waits in it again.</summary>
    IEnumerator<After> WatchCake()
    {
        while (true)
        {
            yield return After.True(() => Cake!.IsOccupied);
            yield return After.Seconds(CommentDelay);
            if (Guests.FindLast(IsStanding) is { } speaker)
                Say(speaker, speaker == Guests[BossIndex] ? "Expensive" : speaker.weapons.currentWeapon != null ? "Again" : "Encore");
            foreach (SEnemy guest in Guests.Where(IsStanding))
                Run(SneakUp(guest));
            while (Cake!.IsOccupied)
            {
                yield return After.Seconds(KnifeInterval);
                if (Cake.IsOccupied && IsStanding(Guests[CookIndex]))
                    ThrowKnife();
            }
        }
    }

    IEnumerator<After> SneakUp(SEnemy guest)
    {
        SController figure = guest.controller;
        figure.movement.Walk();
        while (Cake!.IsOccupied && IsStanding(guest) && Cake.Object.Position.X - figure.GetCurrentRootT().Position.X is var distance && MathF.Abs(distance) > SneakDistances[Guests.IndexOf(guest)])
        {
            figure.physicsController.LimbsRbAction(limb => limb.Velocity = limb.Velocity with { X = MathF.Sign(distance) * SneakSpeed });
            yield return After.Step;
        }
        if (IsStanding(guest))
            figure.movement.Walk(FigureMovement.StandClip);
    }

    static bool IsAlive(SEnemy guest) => guest.Exists() && guest.controller.condition == SCondition.alive;

    static bool IsStanding(SEnemy guest) => IsAlive(guest) && guest.controller is { isStunned: false, isHeld: false, physicsController.HasFallen: false };
}

using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Fairground;
using Mirevale.Stick.Behaviour;
using Mirevale.Stick.Outfits;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>
/// Makes gangsters in party hats sing and hop around a cake until the player bursts out of it. Then one faints, one thinks this is part of the show, and the others shoot.
/// Whenever the player is back in the cake, the gangsters sneak up on it.
/// </summary>
public class SurpriseParty : LevelHelper
{
    const float BeatInterval = 0.6f;   // seconds between hops, in time with the song
    const int SongLength = 24,   // hops
        KnifeBeat = 15;   // the hop at which the cook throws a knife at the cake

    /// <summary>The lines of the song and the guests who sing them, by hop.</summary>
    static readonly Dictionary<int, (int Guest, string Line)> SongLines = new()
    {
        [0] = (3, "Felon"), [4] = (0, "Proof"), [8] = (BossIndex, "Hip"), [10] = (FaintingIndex, "Hooray"), [12] = (CookIndex, "Slice"), [16] = (FaintingIndex, "Felon"), [20] = (3, "Felon"),
    };

    const int FaintingIndex = 1, CookIndex = 2, BossIndex = 4;   // indices in the list of guests
    const float HopSpeed = 1.7f;   // m/s
    const float NoticeableCharge = 0.3f;   // how far the player has to charge the jump before a guest sees the cake move
    const float RaisedWeaponAngle = 62,   // degrees
        PartySightRange = 0.5f,   // metres, until the player jumps out of the cake
        SightRange = 16;   // metres
    const float FirstShotDelay = 1,   // seconds before the guests first shoot at the player
        LaterShotDelay = 0.4f;   // seconds on later attempts
    const float AimingSpeed = 140,   // degrees per second, for a half-turn
        SpreadAngle = 15,   // degrees
        ShootDelayFactor = 3;   // makes the guests shoot more slowly, because they're tipsy
    const float CommentDelay = 0.5f,   // seconds before a guest talks to the cake
        KnifeInterval = 3.5f;   // seconds between knives
    const float SneakSpeed = 0.9f;   // m/s

    static readonly float[] SneakDistances = [4.4f, 3, 3.2f, 4.6f, 20];   // metres from the cake, for each guest; the boss doesn't move at all

    const float FaintDelay = 0.4f,   // seconds before the guest topples, and again before it dies
        ToppleRate = 2.5f;   // m/s per metre above the ground
    const float DialoguePriority = 10;   // higher than the priority of the guests' other lines

    static readonly CameraState CloseView = new() { center = new(0, 2.5f), size = 2.6f }, WideView = new() { center = new(0.4f, 4.4f), size = 7.8f };   // the player in the cake, and the whole party

    public List<SEnemy> Guests = [];
    public SurpriseCake? Cake;

    SceneObject _knife;
    Routine? _partyRoutine;

    /// <summary>Makes the guests attack when the player jumps out of the cake. The guests are only surprised the first time.</summary>
    [SceneCall]
    public void EndParty()
    {
        Guests.ForEach(static guest => guest.GetInChildren<Headgear>()?.Jump());
        foreach (SEnemy guest in Guests)
        {
            (guest.weapons.attackRadius, guest.weapons.WarningTime) = (SightRange, _partyRoutine == null ? LaterShotDelay : FirstShotDelay);
            guest.controller.life.isInvulnerable = false;
            if (_partyRoutine != null && guest.weapons.currentWeapon is { } weapon)
                (weapon.spreadAngle, weapon.shootDelay) = (SpreadAngle, weapon.shootDelay * ShootDelayFactor);
        }
        if (_partyRoutine == null)
            return;
        _partyRoutine.Stop();
        _partyRoutine = null;
        Run(Faint(Guests[FaintingIndex]));
        Say(Guests[CookIndex], "Best");
        Run(WatchCake());
    }

    protected override void OnCreated() => this.Listen<GameStartEvent>(_ => _partyRoutine = Run(RunParty(Clock.Now)));

    protected override void OnStarted()
    {
        foreach (SEnemy guest in Guests)
        {
            (guest.weapons.attackRadius, guest.weapons.noTrackAimAngle, guest.weapons.aimingSpeed) = (PartySightRange, RaisedWeaponAngle, AimingSpeed);
            guest.controller.life.isInvulnerable = true;   // guests hurt by a hard landing would complain instead of singing
        }
        _knife = new("knife") { LevelParts.CreatePicture("Props/birthday#knife", 59) };
        Guests[CookIndex].controller.physicsController.GetLimb("rarm2")!.GetGraphics().Object.Add(_knife);
    }

    static void ShowParty()
    {
        CameraFollow.inst!.SetCameraState(CloseView, new() { time = 0 });
        CameraFollow.inst!.SetCameraState(WideView, new() { time = 1.4f });
    }

    /// <param name="startTime">When the song started, in game time.</param>
    IEnumerator<After> RunParty(double startTime)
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
            if (SongLines.TryGetValue(hop, out (int Guest, string Line) verse))
                Say(Guests[verse.Guest], verse.Line);
            if (hop == KnifeBeat)
                ThrowKnife();
            yield return After.Seconds((float)(startTime + (hops + 1) * BeatInterval - Clock.Now));
        }
    }

    static void Say(SEnemy guest, string line) => guest.controller.stickStateController?.ShowDialogue(new(MFormat.Localize("Line.Party." + line), null, DialoguePriority));

    /// <summary>Throws the cook's knife at the cake. The cook has a new one by the next hop.</summary>
    void ThrowKnife()
    {
        Cake!.ThrowKnife(_knife.Position);
        _knife.Active = false;
        this.Wait(() => _knife.Active = true, BeatInterval);
    }

    IEnumerator<After> NoticeCake()
    {
        yield return After.True(() => Cake!.Charge > NoticeableCharge);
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

    /// <summary>Makes the guests sneak up to the cake whenever the player is back in it.</summary>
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

    static bool IsStanding(SEnemy guest) => IsAlive(guest) && guest.controller is { isStunned: false, isImmobilized: false, physicsController.HasFallen: false };
}

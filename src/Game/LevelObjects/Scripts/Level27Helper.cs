using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Gangsters in party hats, who hop around a cake with their weapons in the air until somebody bursts out of it. Whoever has none cheers him. If he comes to lie beside it, he is back in it soon.</summary>
public class Level27Helper : LevelHelper
{
    /// <summary>In game seconds: from hop to hop, and from line to line.</summary>
    const float Beat = 0.62f, LineEvery = 2.2f;

    /// <summary>In metres a second.</summary>
    const float Hop = 1.7f;

    /// <summary>In degrees, and metres: as far as they see before and after.</summary>
    const float WeaponsUp = 62, Plate = 0.5f, Sight = 16;

    /// <summary>In game seconds before their first shot at whoever flies up, the first time and later.</summary>
    const float Surprise = 1, Warning = 0.4f;

    /// <summary>In degrees a second, degrees, and times the usual pause between two shots: they have had a glass or two.</summary>
    const float AimingSpeed = 140, Spread = 15, Slowness = 3;

    /// <summary>In metres, and game seconds.</summary>
    const float Lying = 1.3f, Patience = 3;

    const int Lines = 4;

    /// <summary>The whole party, from the first moment on.</summary>
    static readonly CameraFollowArgs View = new() { WorldOffset = new(0.4f, 2.8f), CamSize = 7.8f };

    /// <summary>The last one is the boss.</summary>
    public List<SEnemy> Guests = [];

    Routine? _party;
    double _up;

    /// <summary>At his first start. At later ones they expect him.</summary>
    [SceneCall]
    public void EndParty()
    {
        foreach (SEnemy guest in Guests)
        {
            (guest.weapons.attackRadius, guest.weapons.Warning) = (Sight, _party == null ? Warning : Surprise);
            if (_party != null && guest.weapons.currentWeapon is { } weapon)
                (weapon.spreadAngle, weapon.shootDelay) = (Spread, weapon.shootDelay * Slowness);
        }
        _party?.Stop();
        _party = null;
    }

    protected override void OnStarted()
    {
        this.Wait(ShowParty, ArrivalTime);
        foreach (SEnemy guest in Guests)
            (guest.weapons.attackRadius, guest.weapons.noTrackAimAngle, guest.weapons.aimingSpeed) = (Plate, WeaponsUp, AimingSpeed);
        _party = Run(Party());
    }

    protected override void OnFrame()
    {
        if (SController.Played is not { IsFree: true } figure || figure.GetCurrentRootT().Position.Y > Lying)
            _up = Clock.Now;
        else if (Clock.Now > _up + Patience)
            GameSystem.inst.ForgiveFall();
    }

    static void ShowParty()
    {
        CameraFollow camera = CameraFollow.inst!;
        camera.SetFollowArgs(View);
        camera.cam.Size = camera.Multiply(View.CamSize);
        camera.CutToTarget();
    }

    IEnumerator<After> Party()
    {
        yield return After.Seconds(0.6f);
        foreach (SEnemy guest in Guests)
            if (guest.weapons.currentWeapon == null)
                guest.controller.joy.Cheer();
        double nextLine = Clock.Now;
        for (int beat = 0, line = 0; ; beat++)
        {
            foreach ((int i, SEnemy guest) in Guests.Index())
                if (i % 2 == beat % 2 && guest.weapons.currentWeapon != null)
                    guest.controller.physicsController.AddVelocityToAllLimbs(new(0, Hop));
            if (Clock.Now >= nextLine)
            {
                nextLine = Clock.Now + LineEvery;
                Guests[(line * 2 + 1) % Guests.Count].controller.stickStateController?.ShowDialogue(new(MFormat.Localize($"Line.Party.{line++ % Lines}"), null, 1));
            }
            yield return After.Seconds(Beat / 2);
        }
    }
}

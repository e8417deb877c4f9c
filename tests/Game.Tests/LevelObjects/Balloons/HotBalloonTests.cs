using Korvo.Ropes;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.LevelObjects.Balloons;
using Mirevale.LevelObjects.Machines;
using static Mirevale.Tests.LevelObjects.LooseObjects.HangingTests;

namespace Mirevale.Tests.LevelObjects.Balloons;

public class HotBalloonTests
{
    const float Altitude = 60;

    static readonly Vector2 EnvelopeCenter = new Vector2(0, Altitude + 2.38f) + BalloonFlight.Center;

    [Fact]
    public void Every_weapon_makes_a_balloon_fly_off_or_sink()
    {
        using Play play = Figures.OpenSandbox();
        SController player = Figures.AddFrozenPlayer(-8, Altitude);
        var ineffectiveWeapons = new List<string>();
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.Where(static info => info.StoredWeaponName is not ("" or "None" or "Chainsaw_0")))
        {
            var balloon = Spawn<HotBalloon>("PurpleBalloon", new(0, Altitude));
            play.Frames(1);
            float height = balloon.Object.Position.Y;
            SWeapon weapon = HoldWeapon(player, info.StoredWeaponName, EnvelopeCenter - new Vector2(3.5f, 0));
            for (int i = 0; i < 90 && !balloon.IsTorn; i++)
            {
                weapon.Shoot();
                play.Frames(1);
            }
            if (!balloon.IsTorn && balloon.Object.Position.Y > height - 1)
                ineffectiveWeapons.Add(weapon.weaponName);
            weapon.Object.Destroy();
            balloon.Object.Parent!.Destroy();
        }
        Assert.Empty(ineffectiveWeapons);
    }

    [Fact]
    public void A_pan_protects_a_balloon_from_shots_above_but_not_from_a_saw_at_its_side()
    {
        using Play play = Figures.OpenSandbox();
        var balloon = Spawn<HotBalloon>("PurpleBalloon", new(0, Altitude));
        play.Frames(1);
        SWeapon gun = HoldWeapon(Figures.AddFrozenPlayer(-8, Altitude), "Gun_0", EnvelopeCenter + new Vector2(-1, 4));
        gun.shootPoint.Angle = -90;
        gun.Shoot();
        play.Wait(0.5);
        Assert.False(balloon.IsTorn);
        Spawn<CircularSaw>("CircularSaw", EnvelopeCenter - new Vector2(BalloonFlight.Radius, 0));
        play.Wait(0.5);
        Assert.True(balloon.IsTorn);
    }

    /// <summary>The balloons hang at the same height while they are tied together.</summary>
    [Fact]
    public void Cutting_the_rope_between_two_balloons_makes_one_sink_and_the_other_rise()
    {
        using Play play = Figures.OpenSandbox();
        HotBalloon high = Spawn<HotBalloon>("YellowBalloon", new(10, Altitude)), low = Spawn<HotBalloon>("RedBalloon", new(0, Altitude));
        low.Next = high;
        play.Wait(0.5);
        low.Object.Parent!.GetInChildren<VerletRope>()!.Cut(0.5f);
        play.Wait(2);
        Assert.InRange(high.Object.Position.Y - low.Object.Position.Y, 1.5f, 2.5f);
    }
}

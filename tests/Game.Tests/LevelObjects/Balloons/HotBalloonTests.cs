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

    static readonly Vector2 FacePosition = new Vector2(0, Altitude + 2.38f) + BalloonFlight.Center;

    [Fact]
    public void Every_weapon_makes_it_fly_off_or_sink()
    {
        using Play play = Figures.Yard();
        SController player = Figures.AddFrozenPlayer(-8, Altitude);
        var ineffectiveWeapons = new List<string>();
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.Where(static info => info.StoredWeaponName is not ("" or "None" or "Chainsaw_0")))
        {
            var balloon = Put<HotBalloon>("PurpleBalloon", new(0, Altitude));
            play.Frames(1);
            float height = balloon.Object.Position.Y;
            SWeapon weapon = HoldWeapon(player, info.StoredWeaponName, FacePosition - new Vector2(3.5f, 0));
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
    public void Its_pan_stops_shots_from_above_but_not_a_saw_from_the_side()
    {
        using Play play = Figures.Yard();
        var balloon = Put<HotBalloon>("PurpleBalloon", new(0, Altitude));
        play.Frames(1);
        SWeapon gun = HoldWeapon(Figures.AddFrozenPlayer(-8, Altitude), "Gun_0", FacePosition + new Vector2(-1, 4));
        gun.shootPoint.Angle = -90;
        gun.Shoot();
        play.Wait(0.5);
        Assert.False(balloon.IsTorn);
        Put<CircularSaw>("CircularSaw", FacePosition - new Vector2(BalloonFlight.Radius, 0));
        play.Wait(0.5);
        Assert.True(balloon.IsTorn);
    }

    /// <summary>Tied together, both balloons hang at the same height.</summary>
    [Fact]
    public void When_the_rope_between_two_balloons_is_cut_one_sinks_and_one_rises()
    {
        using Play play = Figures.Yard();
        HotBalloon high = Put<HotBalloon>("YellowBalloon", new(10, Altitude)), low = Put<HotBalloon>("RedBalloon", new(0, Altitude));
        low.Next = high;
        play.Wait(0.5);
        low.Object.Parent!.GetInChildren<VerletRope>()!.Cut(0.5f);
        play.Wait(2);
        Assert.InRange(high.Object.Position.Y - low.Object.Position.Y, 1.5f, 2.5f);
    }
}

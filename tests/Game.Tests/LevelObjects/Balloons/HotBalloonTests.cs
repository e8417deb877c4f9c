using Korvo.Ropes;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.LevelObjects.Balloons;
using Mirevale.LevelObjects.Machines;
using static Mirevale.Tests.LevelObjects.LooseObjects.HangingTests;

namespace Mirevale.Tests.LevelObjects.Balloons;

public class HotBalloonTests
{
    const float High = 60;

    /// <summary>Where its face is.</summary>
    static readonly Vector2 Middle = new Vector2(0, High + 2.38f) + BalloonFlight.Center;

    /// <summary>Snow draws it down instead.</summary>
    [Fact]
    public void Whatever_he_hits_its_face_with_it_flies_off()
    {
        using Play play = Figures.Yard();
        SController player = Figures.AddHeldPlayer(-8, High);
        var left = new List<string>();
        foreach (WeaponInfo info in Game.contentManager.WeaponInfos.Where(static info => info.StoredWeaponName is not ("" or "None" or "Chainsaw_0")))
        {
            var balloon = Put<HotBalloon>("PurpleBalloon", new(0, High));
            play.Frames(1);
            float height = balloon.Object.Position.Y;
            SWeapon weapon = Hold(player, info.StoredWeaponName, Middle - new Vector2(3.5f, 0));
            for (int i = 0; i < 90 && !balloon.IsTorn; i++)
            {
                weapon.Shoot();
                play.Frames(1);
            }
            if (!balloon.IsTorn && balloon.Object.Position.Y > height - 1)
                left.Add(weapon.weaponName);
            weapon.Object.Destroy();
            balloon.Object.Parent!.Destroy();
        }
        Assert.Empty(left);
    }

    [Fact]
    public void A_pan_keeps_off_what_comes_from_above_but_no_saw_from_the_side()
    {
        using Play play = Figures.Yard();
        var balloon = Put<HotBalloon>("PurpleBalloon", new(0, High));
        play.Frames(1);
        SWeapon gun = Hold(Figures.AddHeldPlayer(-8, High), "Gun_0", Middle + new Vector2(-1, 4));
        gun.shootPoint.Angle = -90;
        gun.Shoot();
        play.Wait(0.5);
        Assert.False(balloon.IsTorn);
        Put<CircularSaw>("CircularSaw", Middle - new Vector2(BalloonFlight.Radius, 0));
        play.Wait(0.5);
        Assert.True(balloon.IsTorn);
    }

    /// <summary>Tied to each other, they hang at the same height.</summary>
    [Fact]
    public void Without_its_rope_the_lower_one_sinks_and_the_higher_one_rises()
    {
        using Play play = Figures.Yard();
        HotBalloon high = Put<HotBalloon>("YellowBalloon", new(10, High)), low = Put<HotBalloon>("RedBalloon", new(0, High));
        low.Next = high;
        play.Wait(0.5);
        low.Object.Parent!.GetInChildren<VerletRope>()!.Cut(0.5f);
        play.Wait(2);
        Assert.InRange(high.Object.Position.Y - low.Object.Position.Y, 1.5f, 2.5f);
    }
}

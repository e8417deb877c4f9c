using Mirevale.LevelObjects.Fluids;

namespace Mirevale.Tests.LevelObjects.Fluids;

public class BoatTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_boat_drives_upright_until_half_a_second_after_leaving_the_water(int direction)
    {
        using Play play = Play.Start("Test_Floor");
        Water water = Assets.Get<Template>("Prefabs/LevelObjects/Water")!.Create<Water>();
        (water.Object.Position, water.Object.Scale) = (new(0, 100), new(10, 1));
        Boat boat = Assets.Get<Template>("Prefabs/LevelObjects/Boat")!.Create<Boat>();
        (boat.Object.Position, boat.Object.Flipped) = (new(-20 * direction, 103), direction < 0);
        play.Wait(5);
        Assert.InRange(direction * boat.Rb.Velocity.X, 3, 8);
        Assert.InRange(direction * boat.Object.Angle, -5, 15);
        Assert.Equal(water.FluidTopLevel, boat.Object.Position.Y, 0.25f);
        water.Object.Destroy();
        play.Wait(0.45);
        Assert.True(boat.IsInWater && boat.Bubbles.Emits);
        play.Wait(0.1);
        Assert.False(boat.IsInWater || boat.Bubbles.Emits || boat.EngineSound.IsPlaying);
    }
}

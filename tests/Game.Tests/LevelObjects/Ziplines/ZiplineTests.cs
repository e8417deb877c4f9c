using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.LevelObjects.Ziplines;

namespace Mirevale.Tests.LevelObjects.Ziplines;

public class ZiplineTests
{
    static readonly Vector2 High = new(0, 100);

    [Fact]
    public async Task Lines_carry_as_they_are_meant_to()
    {
        using Play play = Figures.Yard();
        Task<ReportRow[]> rows = ZiplineBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 30);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    /// <summary>Whichever way it runs, he hangs below it, reaches its end, and isn't caught again for a second.</summary>
    [Theory]
    [InlineData(24, 0, false)]
    [InlineData(-24, 0, false)]
    [InlineData(24, 0, true)]
    [InlineData(16, -12, false)]
    public void A_line_takes_him_to_its_end(float x, float y, bool flipped)
    {
        using Play play = Figures.Yard();
        NewZipline line = PutLine(flipped, x, y);
        HangOn(line, at: 0.3f);
        play.Wait(0.5);
        SPController ragdoll = Player.physicsController;
        Assert.True(line.attached && ragdoll.GetRootT().Position.Y < line.line_rend.Points[1].Y);
        Assert.InRange(Vector2.Dot(line.GetZiplinePoint(0) - line.line_rend.Points[1], line.ZiplineNormal), 0.1f, 0.5f);
        play.Until(() => !line.attached, within: 3);
        Assert.InRange(line.GetZiplinePercent(line.line_rend.Points[1]), 0.95f, 1);
        play.Wait(0.9);
        HangOn(line, at: 0.3f);
        Assert.False(line.attached);
        play.Wait(0.15);
        HangOn(line, at: 0.3f);
        Assert.True(line.attached);
    }

    /// <summary>Each limb goes on in its own direction.</summary>
    [Fact]
    public void Whoever_comes_slowly_is_swept_along()
    {
        using Play play = Figures.Yard();
        NewZipline line = PutLine();
        HangOn(line, at: 0.3f, new(2, 0));
        Assert.Equal(line.maxEnterVelocity, Player.physicsController.GetRootVelocity().X, 0.1f);
    }

    [Theory]
    [InlineData("lets go")]
    [InlineData("dies")]
    [InlineData("loses the line")]
    [InlineData("leaves")]
    public void Nobody_is_stuck_when_he(string end)
    {
        using Play play = Figures.Yard();
        using var log = new EngineLines();
        NewZipline line = PutLine();
        HangOn(line, at: 0.3f);
        play.Wait(0.3);
        SController player = Player;
        Assert.True(player.physicsController.IsGrabbed.Value);
        switch (end)
        {
            case "lets go": player.Ungrab(); break;
            case "dies": player.Die(); break;
            case "loses the line": line.Object.Destroy(); break;
            case "leaves": FigureSandbox.Restart(); break;
        }
        play.Wait(1);
        Assert.False(player.Exists() && (player.physicsController.IsGrabbed.Value || player.GetCurrentRootT().Position.Y > High.Y));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Where_two_lines_cross_he_changes_over()
    {
        using Play play = Figures.Yard();
        NewZipline first = PutLine(), next = PutLine(x: 24, y: -4);
        HangOn(first, at: 0.1f);
        play.Wait(0.2);
        next.AttachStick(Player, Player.physicsController.GetPhysicsLimb("rarm2")!);
        play.Wait(0.1);
        Assert.Equal((false, true), (first.attached, next.attached));
    }

    [Fact]
    public void Whoever_rides_stays_on_his_seat()
    {
        using Play play = Figures.Yard();
        NewZipline line = PutLine();
        FigureSandbox.StartRagdoll(Player);
        var bike = Assets.Get<Template>("Prefabs/Vehicles/Motorcycle_0")!.Create<CarVehicle>();
        bike.MountStick(Player, bike.Poses[0]);
        line.AttachStick(Player, Player.physicsController.GetPhysicsLimb("rarm2")!);
        Assert.False(line.attached);
    }

    static SController Player => FigureSandbox.Figure;

    static NewZipline PutLine(bool flipped = false, float x = 24, float y = 0)
    {
        var line = Assets.Get<Template>("Prefabs/LevelObjects/Zipline")!.Create<NewZipline>();
        (line.Object.Position, line.Object.Flipped, line.end.Object.LocalPosition) = (High, flipped, new(x, y));
        line.SyncAll();
        return line;
    }

    static void HangOn(NewZipline line, float at, Vector2 speed = default)
    {
        FigureSandbox.StartRagdoll(Player);
        SPhysicsLimb arm = BringHand(Player, line.GetZiplinePoint(at), speed);
        line.AttachStick(Player, arm);
    }

    /// <summary>All of him moves, until his right hand is there.</summary>
    internal static SPhysicsLimb BringHand(SController figure, Vector2 to, Vector2 speed = default)
    {
        SPhysicsLimb arm = figure.physicsController.GetPhysicsLimb("rarm2")!;
        Vector2 way = to - arm.boneEndT.Position;
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
            (limb.t.Position, limb.rb.Velocity) = (limb.t.Position + way, speed);
        return arm;
    }
}

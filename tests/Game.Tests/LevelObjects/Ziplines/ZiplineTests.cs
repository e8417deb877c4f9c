using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.LevelObjects.Ziplines;

namespace Mirevale.Tests.LevelObjects.Ziplines;

public class ZiplineTests
{
    static readonly Vector2 StartPosition = new(0, 100);

    [Fact]
    public async Task Ziplines_carry_figures_as_intended()
    {
        using Play play = Figures.OpenSandbox();
        Task<ReportRow[]> rows = ZiplineBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 30);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    /// <summary>The player hangs below the line whichever way it runs, and can't be caught again for a second after dropping off.</summary>
    [Theory]
    [InlineData(24, 0, false)]
    [InlineData(-24, 0, false)]
    [InlineData(24, 0, true)]
    [InlineData(16, -12, false)]
    public void A_zipline_takes_the_player_to_its_end(float x, float y, bool flipped)
    {
        using Play play = Figures.OpenSandbox();
        NewZipline line = SpawnZipline(flipped, x, y);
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

    [Fact]
    public void A_zipline_speeds_up_slow_players()
    {
        using Play play = Figures.OpenSandbox();
        NewZipline line = SpawnZipline();
        HangOn(line, at: 0.3f, new(2, 0));
        Assert.Equal(line.maxEnterVelocity, Player.physicsController.GetRootVelocity().X, 0.1f);
    }

    [Theory]
    [InlineData("lets go")]
    [InlineData("dies")]
    [InlineData("loses the line")]
    [InlineData("leaves")]
    public void The_ride_ends_when_the_player(string reason)
    {
        using Play play = Figures.OpenSandbox();
        using var log = new EngineLogRecorder();
        NewZipline line = SpawnZipline();
        HangOn(line, at: 0.3f);
        play.Wait(0.3);
        SController player = Player;
        Assert.True(player.physicsController.IsGrabbed.Value);
        switch (reason)
        {
            case "lets go": player.Ungrab(); break;
            case "dies": player.Die(); break;
            case "loses the line": line.Object.Destroy(); break;
            case "leaves": FigureSandbox.Restart(); break;
        }
        play.Wait(1);
        Assert.False(player.Exists() && (player.physicsController.IsGrabbed.Value || player.GetCurrentRootT().Position.Y > StartPosition.Y));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Players_can_switch_to_another_zipline_where_two_cross()
    {
        using Play play = Figures.OpenSandbox();
        NewZipline firstLine = SpawnZipline(), nextLine = SpawnZipline(x: 24, y: -4);
        HangOn(firstLine, at: 0.1f);
        play.Wait(0.2);
        nextLine.AttachStick(Player, Player.physicsController.GetPhysicsLimb("rarm2")!);
        play.Wait(0.1);
        Assert.Equal((false, true), (firstLine.attached, nextLine.attached));
    }

    [Fact]
    public void A_zipline_does_not_catch_players_on_vehicles()
    {
        using Play play = Figures.OpenSandbox();
        NewZipline line = SpawnZipline();
        FigureSandbox.StartRagdoll(Player);
        var bike = Assets.Get<Template>("Prefabs/Vehicles/Motorcycle_0")!.Create<CarVehicle>();
        bike.MountStick(Player, bike.Poses[0]);
        line.AttachStick(Player, Player.physicsController.GetPhysicsLimb("rarm2")!);
        Assert.False(line.attached);
    }

    static SController Player => FigureSandbox.Figure;

    static NewZipline SpawnZipline(bool flipped = false, float x = 24, float y = 0)
    {
        var line = Assets.Get<Template>("Prefabs/LevelObjects/Zipline")!.Create<NewZipline>();
        (line.Object.Position, line.Object.Flipped, line.end.Object.LocalPosition) = (StartPosition, flipped, new(x, y));
        line.SyncAll();
        return line;
    }

    static void HangOn(NewZipline line, float at, Vector2 velocity = default)
    {
        FigureSandbox.StartRagdoll(Player);
        SPhysicsLimb arm = MoveHandTo(Player, line.GetZiplinePoint(at), velocity);
        line.AttachStick(Player, arm);
    }

    /// <summary>Moves the whole figure until its right hand is at the given position.</summary>
    internal static SPhysicsLimb MoveHandTo(SController figure, Vector2 position, Vector2 velocity = default)
    {
        SPhysicsLimb arm = figure.physicsController.GetPhysicsLimb("rarm2")!;
        Vector2 offset = position - arm.boneEndT.Position;
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
            (limb.t.Position, limb.rb.Velocity) = (limb.t.Position + offset, velocity);
        return arm;
    }
}

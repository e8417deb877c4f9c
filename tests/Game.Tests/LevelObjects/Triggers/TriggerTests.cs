using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Terrain;
using Mirevale.LevelObjects.Triggers;
using Mirevale.Tests.Hud;
using static Mirevale.LevelObjects.Triggers.MapEvent;

namespace Mirevale.Tests.LevelObjects.Triggers;

public class TriggerTests
{
    const double Never = 1000;

    /// <summary>Creates zones with various settings. Each invokes the given event.</summary>
    static readonly Dictionary<string, Func<SceneEvent, Component>> Zones = new()
    {
        ["at once"] = sceneEvent => new TriggerAction { Event = sceneEvent, CountdownOnEnter = true },
        ["2 s after coming in"] = sceneEvent => new TriggerAction { Event = sceneEvent, CountdownOnEnter = true, Delay = 2 },
        ["2 s after coming in, if still there"] = sceneEvent => new TriggerAction { Event = sceneEvent, CountdownOnEnter = true, CountdownResetOnExit = true, Delay = 2 },
        ["after 2 s inside"] = sceneEvent => new TriggerAction { Event = sceneEvent, CountdownOnStay = true, CountdownResetOnExit = true, Delay = 2 },
        ["after 2 s inside in all"] = sceneEvent => new TriggerAction { Event = sceneEvent, CountdownOnStay = true, Delay = 2 },
        ["for another"] = sceneEvent => new TriggerAction { Event = sceneEvent, CountdownOnEnter = true, ExplicitObject = new() },
        ["now, a second later, and right after"] = sceneEvent => new TriggerSequence { Events = [new() { Event = sceneEvent }, new() { Event = sceneEvent, Delay = 1 }, new() { Event = sceneEvent }] },
        ["for bodies"] = sceneEvent => new TriggerEvent { OnEnterEvent = sceneEvent, triggerSource = TriggerSource.Rigidbody },
        ["for the first body"] = sceneEvent => new TriggerEvent { OnEnterEvent = sceneEvent, triggerSource = TriggerSource.Rigidbody, once = true },
        ["for enemies"] = sceneEvent => new TriggerEvent { OnEnterEvent = sceneEvent, triggerSource = TriggerSource.Enemy },
        ["map event"] = sceneEvent => CreateMapEvent(new() { triggerEvent = new() { actionEvent = sceneEvent } }),
        ["map event, once a second"] = sceneEvent => CreateMapEvent(new() { repeatType = EventRepeatType.multiple, useDelay = 1, triggerEvent = new() { actionEvent = sceneEvent } }),
        ["map event 2 s late, and leaving"] = sceneEvent => CreateMapEvent(new() { triggerEvent = new() { actionEvent = sceneEvent, invokeDelay = 2 } }, new() { triggerEvent = new() { actionEvent = sceneEvent } }),
        ["map event switched off"] = sceneEvent => CreateMapEvent(new() { currentEventState = EventState.none, triggerEvent = new() { actionEvent = sceneEvent } }),
    };

    /// <param name="visits">The times at which something enters and leaves the zone, alternately, in seconds.</param>
    [Theory]
    [InlineData("at once", new[] { 1.0, 3, 4, 5 }, new[] { 1.0 })]
    [InlineData("2 s after coming in", new[] { 1, 1.5 }, new[] { 3.0 })]
    [InlineData("2 s after coming in, if still there", new[] { 1.0, 2, 3, Never }, new[] { 5.0 })]
    [InlineData("after 2 s inside", new[] { 1, 2.5, 3, 6, 7, Never }, new[] { 5.0, 9 })]
    [InlineData("after 2 s inside in all", new[] { 1, 2.5, 3, 6, 7, Never }, new[] { 3.5 })]
    [InlineData("for another", new[] { 1.0, Never }, new double[0])]
    [InlineData("now, a second later, and right after", new[] { 1.0, 2, 3, 4 }, new[] { 1.0, 2, 2 })]
    [InlineData("for bodies", new[] { 1.0, 2, 3, Never }, new[] { 1.0, 3 })]
    [InlineData("for the first body", new[] { 1.0, 2, 3, Never }, new[] { 1.0 })]
    [InlineData("for enemies", new[] { 1.0, Never }, new double[0])]
    [InlineData("map event", new[] { 1.0, 2, 3, Never }, new[] { 1.0 })]
    [InlineData("map event, once a second", new[] { 1, 1.2, 1.5, 1.7, 3, Never }, new[] { 1.0, 3 })]
    [InlineData("map event 2 s late, and leaving", new[] { 1.0, 2, 4, 5 }, new[] { 3.0, 5 })]
    [InlineData("map event switched off", new[] { 1.0, 2 }, new double[0])]
    public void Zones_invoke_their_events_at_the_right_time(string zoneType, double[] visits, double[] expected)
    {
        Loop.Begin();
        var calls = new List<double>();
        var sceneEvent = new SceneEvent();
        sceneEvent.Add(() => calls.Add(Clock.Now));
        Scenes.Active.Add(new("zone", layer: "zone") { Zones[zoneType](sceneEvent), new Collider(Shape.Box(2, 2)) { IsTrigger = true } });
        SceneObject visitor = Scenes.Active.Add(new("visitor", position: new(10, 0)) { new Collider(Shape.Circle(0.5f)), new Body { HasGravity = false } });
        while (Clock.Now < 10)
        {
            visitor.Position = new(visits.Count(time => time <= Clock.Now) % 2 == 1 ? 0 : 10, 0);
            Loop.Frame(1);
        }
        Assert.Equal(expected.Length, calls.Count);
        Assert.All(expected.Zip(calls), pair => Assert.InRange(pair.Second - pair.First, 0, 0.1));
    }

    [Fact]
    public void A_return_to_the_checkpoint_cancels_delayed_events_and_leaves_others_switched_off()
    {
        Loop.Begin();
        int calls = 0;
        var sceneEvent = new SceneEvent();
        sceneEvent.Add(() => calls++);
        Scenes.Active.Add(new("zone", layer: "zone") { Zones["map event 2 s late, and leaving"](sceneEvent), new Collider(Shape.Box(2, 2)) { IsTrigger = true } });
        MapEvent switchedOff = Scenes.Active.Add(new SceneObject("other zone") { Zones["map event switched off"](sceneEvent) }).Get<MapEvent>()!;
        Scenes.Active.Add(new("visitor") { new Collider(Shape.Circle(0.5f)), new Body { HasGravity = false } });
        Loop.Frame(10);
        EventManager.instance.TriggerEvent(new OnInGameRestartEvent(null!, null));
        while (Clock.Now < 3)
            Loop.Frame(1);
        Assert.Equal((0, EventState.none), (calls, switchedOff.triggerEnterEvent!.currentEventState));
    }

    [Fact]
    public void Forgiving_water_drowns_enemies_but_returns_the_player_to_the_checkpoint()
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Scenes.Active.Add(new SceneObject("lake", position: new(0, 100)) { new Lake { Width = 20, Forgives = true } });
        SController player = SPlayer.instance.controller, enemy = Scenes.First<SEnemy>()!.controller;
        TestLevel.LeaveStage();
        foreach ((SController figure, float x) in new[] { (player, 5), (enemy, 15) })
        {
            figure.PerformRunJump(new());
            Vector2 offset = new Vector2(x, 103) - figure.GetCurrentRootT().Position;
            figure.physicsController.LimbsRbAction(limb => limb.Object.Position += offset);
        }
        play.Until(() => enemy.condition == SCondition.dead, within: 3);
        Assert.Null(LevelController.instance.CurrentStage.Value);
        play.Wait(0.2);
        Assert.Null(LevelController.instance.CurrentStage.Value);
        play.Wait(0.5);
        Assert.NotNull(LevelController.instance.CurrentStage.Value);
        Assert.Equal((SCondition.alive, GameState.Gameplay, 2), (player.condition, GameSystem.inst.State, GameSystem.inst.Lifes.Value));
    }

    [Fact]
    public void Zones_distinguish_players_from_enemies()
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SController player = SPlayer.instance.controller, enemy = Scenes.First<SEnemy>()!.controller;
        player.PerformRunJump(new());
        var entries = new List<TriggerSource>();
        foreach (SController figure in new[] { player, enemy })
        {
            foreach (TriggerSource source in new[] { TriggerSource.Player, TriggerSource.Enemy })
                Place<TriggerEvent>(figure, zone => { zone.triggerSource = source; zone.once = true; zone.OnEnterEvent.Add(() => entries.Add(source)); });
            play.Wait(0.1);
        }
        Assert.Equal([TriggerSource.Player, TriggerSource.Enemy], entries);

        Place<TriggerDestroy>(player);
        Place<TriggerDestroy>(enemy);
        play.Wait(0.1);
        Assert.Equal((false, 1), (enemy.Exists(), GameSystem.inst.GetObjective(LevelObjectiveType.EnemiesKilled)!.Current.Value));
        Assert.All(player.physicsController.GetLimbs(), limb => Assert.True(limb.GetTransform().Exists()));

        Place<TriggerDamage>(player);
        play.Wait(0.1);
        Assert.Equal(SCondition.dead, player.condition);
    }

    static void Place<T>(SController figure, Action<T>? configure = null) where T : Component
    {
        var zone = Assets.Get<Template>($"Prefabs/Triggers/{typeof(T).Name}")!.Create<T>();
        configure?.Invoke(zone);
        zone.Object.Scale = new(3, 3);
        zone.Object.Position = figure.physicsController.GetRootT().Position;
    }

    static MapEvent CreateMapEvent(MapEventTrigger enter, MapEventTrigger? exit = null) => new() { triggerMask = Layers.CreateSet("Default"), triggerEnterEvent = enter, triggerExitEvent = exit };
}

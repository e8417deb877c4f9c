using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.ObjectTypes.Hazards;
using Mirevale.Maps.Objects;

namespace Mirevale.Tests.Maps.ObjectTypes.Hazards;

public class ThingKindTests
{
    [Theory]
    [InlineData(MapObjectType.FuelTank, "ExplosionDamage", -3f, 0f)]
    [InlineData(MapObjectType.FuelTank, "ExplosionRadius", -2f, 0f)]
    [InlineData(MapObjectType.ClaymoreMine, "ExplosionImpulse", -4f, -4f)]
    [InlineData(MapObjectType.FireworkBox, "UpwardsForce", -5f, -5f)]
    [InlineData(MapObjectType.Glass, "Thickness", 0f, 0.01f)]
    [InlineData(MapObjectType.Glass, "Strength", 2.5f, 2.5f)]
    [InlineData(MapObjectType.Water, "Density", 300f, 300f)]
    [InlineData(MapObjectType.GrabRod, "Length", 50f, 30f)]
    [InlineData(MapObjectType.PullUpBar, "Height", 1f, 1.5f)]
    public void What_is_set_counts_for_the_thing(MapObjectType kind, string property, float set, float counts)
    {
        using Play play = Figures.Yard();
        MapObject thing = Create(NewMap(), kind, default);
        play.Wait(0.1);
        thing.Properties.Single(each => each.Name == property).SetValue(set);
        Assert.Equal(counts, (thing, property) switch
        {
            (MO_Explosive it, "ExplosionDamage") => it.Explosive.explosionDamage,
            (MO_Explosive it, "ExplosionRadius") => it.Explosive.explosionRadius,
            (MO_Explosive it, "ExplosionImpulse") => it.Explosive.explosionForce,
            (MO_Explosive it, _) => it.Explosive.explosionUpwardsModifier,
            (MO_Glass it, "Thickness") => it.Glass.sprites[0].Bounds.Size.X,
            (MO_Glass it, _) => it.Glass.glassStrength,
            (MO_Fluid it, _) => it.Fluid.density,
            (MO_GrabRod it, _) => it.RodRoot.Get<Collider>()!.Bounds.Size.X,
            (MO_PullUpBar it, _) => it.Bar.height,
            _ => float.NaN,
        }, 0.001f);
    }

    [Fact]
    public void Loose_things_are_held_until_the_game_begins_and_after_each_return()
    {
        using Play play = Play.Start("Dev_Yard");
        play.Until(() => Game.gameMode is { IsRunning: true });
        GameSystem.inst.StartGameplay();
        Map map = NewMap();
        MapObject[] things = [.. new[] { MapObjectType.Box, MapObjectType.Dresser, MapObjectType.ShoppingCart }.Select((kind, i) => Create(map, kind, new(4 + 3 * i, 3)))];
        MapObject ghost = Create(map, MapObjectType.Box, new(14, 3));
        ghost.HasCollision!.Value = false;
        play.Wait(0.5);
        Assert.All(things, static thing => Assert.Equal(3, Height(thing)));

        map.OnStartGame();
        for (int i = 0; i < 2; i++)
        {
            play.Wait(1.5);
            Assert.All(things, static thing => Assert.InRange(Height(thing), -0.1f, 0.6f));
            Assert.Equal(3, Height(ghost));
            GameSystem.inst.ReturnToCheckpoint();
            Assert.All(things, static thing => Assert.Equal(3, Height(thing)));
        }
    }

    static float Height(MapObject thing) => thing.GetInChildren<Body>()!.Object.Position.Y;

    static Map NewMap()
    {
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        return map;
    }

    static MapObject Create(Map map, MapObjectType kind, Vector2 at)
    {
        MapObject thing = map.CreateObject(Assets.Get<SO_MapObjectInfo>($"Content/MapEditor/MapObjects/{kind}")!, UUID.New());
        thing.SetPosition(at);
        return thing;
    }
}

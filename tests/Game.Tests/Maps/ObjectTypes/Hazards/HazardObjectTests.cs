using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.ObjectTypes.Hazards;

namespace Mirevale.Tests.Maps.ObjectTypes.Hazards;

public class HazardObjectTests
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
    public void Properties_apply_to_the_object(MapObjectType type, string property, float value, float expectedValue)
    {
        using Play play = Figures.OpenSandbox();
        MapObject mapObject = Create(NewMap(), type, default);
        play.Wait(0.1);
        mapObject.Properties.Single(candidate => candidate.Name == property).SetValue(value);
        Assert.Equal(expectedValue, (mapObject, property) switch
        {
            (MO_Explosive typedObject, "ExplosionDamage") => typedObject.Explosive.explosionDamage,
            (MO_Explosive typedObject, "ExplosionRadius") => typedObject.Explosive.explosionRadius,
            (MO_Explosive typedObject, "ExplosionImpulse") => typedObject.Explosive.explosionForce,
            (MO_Explosive typedObject, _) => typedObject.Explosive.explosionUpwardsModifier,
            (MO_Glass typedObject, "Thickness") => typedObject.Glass.sprites[0].Bounds.Size.X,
            (MO_Glass typedObject, _) => typedObject.Glass.glassStrength,
            (MO_Fluid typedObject, _) => typedObject.Fluid.density,
            (MO_GrabRod typedObject, _) => typedObject.RodRoot.Get<Collider>()!.Bounds.Size.X,
            (MO_PullUpBar typedObject, _) => typedObject.Bar.height,
            _ => float.NaN,
        }, 0.001f);
    }

    [Fact]
    public void Loose_objects_are_held_in_place_until_the_game_begins()
    {
        using Play play = Play.Start("Dev_Yard");
        play.Until(() => Game.gameMode is { IsRunning: true });
        GameSystem.inst.StartGameplay();
        Map map = NewMap();
        MapObject[] mapObjects = [.. new[] { MapObjectType.Box, MapObjectType.Dresser, MapObjectType.ShoppingCart }.Select((type, i) => Create(map, type, new(4 + 3 * i, 3)))];
        MapObject ghost = Create(map, MapObjectType.Box, new(14, 3));
        ghost.HasCollision!.Value = false;
        play.Wait(0.5);
        Assert.All(mapObjects, static mapObject => Assert.Equal(3, GetHeight(mapObject)));

        map.OnStartGame();
        for (int i = 0; i < 2; i++)
        {
            play.Wait(1.5);
            Assert.All(mapObjects, static mapObject => Assert.InRange(GetHeight(mapObject), -0.1f, 0.6f));
            Assert.Equal(3, GetHeight(ghost));
            GameSystem.inst.ReturnToCheckpoint();
            Assert.All(mapObjects, static mapObject => Assert.Equal(3, GetHeight(mapObject)));
        }
    }

    static float GetHeight(MapObject mapObject) => mapObject.GetInChildren<Body>()!.Object.Position.Y;

    static Map NewMap()
    {
        var map = new Map();
        Scenes.Active.Add(new("map") { map });
        map.Init();
        return map;
    }

    static MapObject Create(Map map, MapObjectType type, Vector2 position)
    {
        MapObject mapObject = map.CreateObject(Assets.Get<SO_MapObjectInfo>($"Content/MapEditor/MapObjects/{type}")!, UUID.New());
        mapObject.SetPosition(position);
        return mapObject;
    }
}

using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>Creates the cars of a goods train. The origin is on the rails below the middle of the car.</summary>
static class TrainCars
{
    const int Order = -50;
    const float FloorHeight = 0.85f;   // metres above the rails
    const float StackSpacing = 2;   // metres between the centres of neighbouring stacks

    /// <summary>The number of crates in each stack, for three wagon layouts. 0 stands for an explosive barrel.</summary>
    static readonly int[][] StackHeights = [[1, 2, 1, 2], [2, 1, 2, 1], [2, 0, 1, 2]];
    static readonly string[] GoodsSprites = ["melons", "china", "hens", "bananas"];

    public static SceneObject BuildEngine()
    {
        SceneObject engine = BuildCar("engine", Shape.Box(5.4f, 2.4f, new(0, 1.2f)));
        engine.FindChild("picture")!.Flipped = true;
        Particles steam = ParticleFactory.CreatePuffs(0, ParticleSource.Cone(20), new(0.5f, 0.9f));
        (steam.Rate, steam.Lifetime, steam.Speed) = (5, new(0.8f, 1.4f), new(2, 3));
        (steam.Loops, steam.Emits) = (true, false);
        engine.Add(new SceneObject("chimney", position: new(-1.84f, 3.4f), angle: 90) { steam });
        engine.Get<TrainCar>()!.Steam = steam;
        return engine;
    }

    /// <summary>Creates a wagon with cargo. Every other crate contains a banknote.</summary>
    public static SceneObject BuildWagon(int index)
    {
        SceneObject wagon = BuildCar("wagon", Shape.Box(9.2f, 0.5f, new(0, 0.6f)));
        wagon.FindChild("picture")!.LocalPosition = new(0, 0.6f);
        List<SceneObject> cargo = wagon.Get<TrainCar>()!.Cargo;
        int[] stacks = StackHeights[index % StackHeights.Length];
        for (int i = 0; i < stacks.Length; i++)
        {
            float x = (i - (stacks.Length - 1) / 2f) * StackSpacing;
            if (stacks[i] == 0)
                cargo.Add(BuildCargo("ExplosiveBarrel", new(x, FloorHeight + 0.6f)));
            for (int height = 0; height < stacks[i]; height++)
                cargo.Add(BuildCrate(new(x, FloorHeight + 0.5f + height), GoodsSprites[(index + i + height) % GoodsSprites.Length], hasMoney: cargo.Count % 2 == 0));
        }
        return wagon;
    }

    public static SceneObject BuildLastWagon() => BuildCar("last-wagon", Shape.Box(5, 3, new(0, 1.5f)));

    static SceneObject BuildCar(string picture, Shape shape)
    {
        var car = new TrainCar { Body = new() { Kinematic = true } };
        return new(picture, layer: "ground") { car, car.Body, new Collider(shape) { Surface = GrippySurface }, new SceneObject("picture") { CreatePicture("Props/goods-train#" + picture, Order) } };
    }

    static SceneObject BuildCrate(Vector2 position, string goods, bool hasMoney)
    {
        SceneObject crate = BuildCargo("Box", position);
        crate.Get<SpriteVisual>()!.Sprite = Assets.Get<Sprite>("Props/goods-train#" + goods);
        MapItemProxy money = crate.GetInChildren<MapItemProxy>()!;
        (money.DropChance, money.Count) = (hasMoney ? 1 : 0, 1);
        return crate;
    }

    /// <summary>Creates cargo that isn't reset when the player returns to the checkpoint, because the train has moved on by then.</summary>
    static SceneObject BuildCargo(string template, Vector2 position)
    {
        SceneObject item = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Build();
        item.LocalPosition = position;
        item.Get<RestartableBody>()?.Destroy();
        return item;
    }
}

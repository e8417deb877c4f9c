using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>What a goods train is made of. Their origin is on the rails, under their middle.</summary>
static class TrainCars
{
    const int Order = -50;

    /// <summary>In metres, above the rails.</summary>
    const float FloorHeight = 0.85f;

    /// <summary>From stack to stack.</summary>
    const float StackSpacing = 2;

    /// <summary>How many crates stand on each other from one end of a wagon to the other. At 0 it is a barrel that explodes.</summary>
    static readonly int[][] Stacks = [[1, 2, 1, 2], [2, 1, 2, 1], [2, 0, 1, 2]];
    static readonly string[] GoodsSprites = ["melons", "china", "hens", "bananas"];

    public static SceneObject Engine()
    {
        SceneObject engine = Car("engine", Shape.Box(5.4f, 2.4f, new(0, 1.2f)));
        engine.FindChild("picture")!.Flipped = true;
        Particles steam = ParticleFactory.CreatePuffs(0, ParticleSource.Cone(20), new(0.5f, 0.9f));
        (steam.Rate, steam.Lifetime, steam.Speed) = (5, new(0.8f, 1.4f), new(2, 3));
        (steam.Loops, steam.Emits) = (true, false);
        engine.Add(new SceneObject("chimney", at: new(-1.84f, 3.4f), turn: 90) { steam });
        engine.Get<TrainCar>()!.Steam = steam;
        return engine;
    }

    /// <summary>Every second crate holds a banknote.</summary>
    public static SceneObject Wagon(int index)
    {
        SceneObject wagon = Car("wagon", Shape.Box(9.2f, 0.5f, new(0, 0.6f)));
        wagon.FindChild("picture")!.LocalPosition = new(0, 0.6f);
        List<SceneObject> cargo = wagon.Get<TrainCar>()!.Cargo;
        int[] stacks = Stacks[index % Stacks.Length];
        for (int i = 0; i < stacks.Length; i++)
        {
            float x = (i - (stacks.Length - 1) / 2f) * StackSpacing;
            if (stacks[i] == 0)
                cargo.Add(LoadItem("ExplosiveBarrel", new(x, FloorHeight + 0.6f)));
            for (int height = 0; height < stacks[i]; height++)
                cargo.Add(Crate(new(x, FloorHeight + 0.5f + height), GoodsSprites[(index + i + height) % GoodsSprites.Length], hasMoney: cargo.Count % 2 == 0));
        }
        return wagon;
    }

    public static SceneObject LastWagon() => Car("last-wagon", Shape.Box(5, 3, new(0, 1.5f)));

    static SceneObject Car(string picture, Shape shape)
    {
        var car = new TrainCar { Body = new() { Kinematic = true } };
        return new(picture, layer: "ground") { car, car.Body, new Collider(shape) { Surface = Grippy }, new SceneObject("picture") { Picture("Props/goods-train#" + picture, Order) } };
    }

    static SceneObject Crate(Vector2 at, string goods, bool hasMoney)
    {
        SceneObject crate = LoadItem("Box", at);
        crate.Get<SpriteVisual>()!.Sprite = Assets.Get<Sprite>("Props/goods-train#" + goods);
        MapItemProxy money = crate.GetInChildren<MapItemProxy>()!;
        (money.DropChance, money.Count) = (hasMoney ? 1 : 0, 1);
        return crate;
    }

    /// <summary>The train takes it along: it never goes back to where it was.</summary>
    static SceneObject LoadItem(string template, Vector2 at)
    {
        SceneObject item = Assets.Get<Template>("Prefabs/LevelObjects/" + template)!.Build();
        item.LocalPosition = at;
        item.Get<RestartableBody>()?.Destroy();
        return item;
    }
}

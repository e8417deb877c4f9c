using Mirevale.Economy.Rewards;
using Mirevale.LevelObjects.Movers;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Items;

static class ItemTemplates
{
    internal const int Order = 70;   // in front of figures, except for the forearm nearer the camera

    /// <summary>Creates a banknote that marks a good route through the air. It reappears in every run.</summary>
    [Template("Prefabs/LevelObjects/Banknote")]
    static SceneObject BuildBanknote()
    {
        var banknote = new MapItem_Banknote { AutoCollect = false, Collider = new(Shape.Circle(0.5f)) { IsTrigger = true }, CollectAudioInfo = GetEffectSound("Collect") };
        return BuildItem("Banknote", "zone", banknote, new("visuals") { CreatePicture("Props/items#shine", Order - 1), BuildPaper() });
    }

    /// <summary>Creates a banknote that flies out of a broken object, floats for a moment and then flies to the player.</summary>
    [Template("Prefabs/LevelObjects/BanknoteDrop")]
    static SceneObject BuildBanknoteDrop()
    {
        var banknote = new MapItem_Banknote
        {
            Tag = MapItemTag.Drop, AutoCollectDelay = 1.2f, Body = new() { Mass = 1, Drag = 3, SpinDrag = 1, HasGravity = false },
            Collider = new(Shape.Circle(0.34f)), CollectAudioInfo = GetEffectSound("Collect"),
        };
        SceneObject drop = BuildItem("BanknoteDrop", "splinter", banknote, BuildPaper());
        drop.Add(banknote.Body);
        drop.Add(new PoolObjectBasic { push_before_scene_change = true });
        return drop;
    }

    /// <summary>Creates a hidden duck players can only collect once. The origin is on the surface the duck sits on.</summary>
    [Template("Prefabs/LevelObjects/Duck")]
    static SceneObject BuildDuck() => BuildDuck("Duck", new MapItem_Currency { Currency = new(CurrencyType.Money, 100) });

    /// <summary>Creates a duck that gives the player a reward, which levels can change.</summary>
    [Template("Prefabs/LevelObjects/GiftDuck")]
    static SceneObject BuildGiftDuck()
    {
        SceneObject duck = BuildDuck("GiftDuck", new MapItem_Reward { Reward = Assets.Get<SO_Reward>("Content/Rewards/Snowman")! });
        duck.Get<Duck>()!.Torso.Add(new SceneObject("bow", position: new(0.16f, 0.4f)) { CreatePicture("Props/items#bow", Order + 3) });
        return duck;
    }

    /// <summary>Creates a component that can drop money repeatedly.</summary>
    public static MapItemProxy CreateMoneyDrop() => new() { ItemTemplate = Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!, DropOnce = false };

    /// <summary>Hides money in an object until it is opened. By default, one in five objects contains some.</summary>
    public static void HideMoney(SceneObject container, Vector2 position, SceneEvent onOpened, float chance = 0.2f, int count = 3)
    {
        var money = new MapItemProxy { ItemTemplate = Assets.Get<Template>("Prefabs/LevelObjects/BanknoteDrop")!, DropChance = chance, Count = count };
        container.Add(new SceneObject("money", position) { money });
        onOpened.Add(money.Drop);
    }

    static SceneObject BuildPaper() => new("paper", angle: 8) { new Banknote(), new SimpleWaveAnimator { Speed = MathF.Tau / 1.6f, Amplitude = 0.08f } };

    static SceneObject BuildDuck(string name, MapItem item)
    {
        var duck = new Duck { Item = item, QuackAudioInfo = GetEffectSound("Duck"), Eyelid = CreatePicture("Props/items#eyelid", Order + 2) };
        duck.HeadTracker = new() { SightRange = 9, Head = new("head", position: new(0.16f, 0.42f)) { CreatePicture("Props/items#head", Order + 1), new SceneObject("eyelid") { duck.Eyelid } } };
        duck.Torso = new("torso") { CreatePicture("Props/items#duck", Order), duck.HeadTracker.Head };
        (item.Guid, item.AutoCollect, item.CollectAudioInfo) = ("duck", false, GetEffectSound("DuckFound"));
        item.Collider = new(Shape.Box(1.3f, 1.1f, new(0.05f, 0.5f))) { IsTrigger = true };   // as far as the beak
        SceneObject root = BuildItem(name, "zone", item, new("duck") { duck.Torso });
        root.Add(duck.HeadTracker);
        root.Add(duck);
        return root;
    }

    static SceneObject BuildItem(string name, string layer, MapItem item, SceneObject visual)
    {
        item.Animator = new() { RootT = visual };
        return new(name, layer: layer) { item, item.Animator, item.Collider!, visual };
    }
}

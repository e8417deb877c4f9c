using Mirevale.LevelObjects.Movers;
using static Mirevale.LevelObjects.LevelParts;

namespace Mirevale.LevelObjects.Items;

static class ItemTemplates
{
    /// <summary>In front of figures.</summary>
    const int Order = 70;

    /// <summary>Shows a good way through the air. It is there again in each play.</summary>
    [Template("Prefabs/LevelObjects/Coin")]
    static SceneObject Coin()
    {
        var item = new MapItem_Currency { Currency = new(CurrencyType.Money, 5), AutoCollect = false, CollectAudioInfo = Effect("Coin") };
        item.Animator = new() { RootT = new("coin") { Picture("Props/items#coin", Order), new SimpleWaveAnimator { Speed = 3.9f, Amplitude = 0.08f } } };
        return new("Coin", layer: "zone") { item, item.Animator, item.Animator.RootT, new Collider(Shape.Circle(0.5f)) { IsTrigger = true } };
    }

    /// <summary>Sits where only the curious look, once for good. Its origin is what it sits on.</summary>
    [Template("Prefabs/LevelObjects/Duck")]
    static SceneObject Duck()
    {
        var item = new MapItem_Currency { Guid = "duck", Currency = new(CurrencyType.Money, 100), AutoCollect = false, CollectAudioInfo = Effect("Collect") };
        item.Animator = new() { RootT = new("duck") { Picture("Props/items#duck", Order), new SceneObject("head", at: new(0.16f, 0.4f)) { Picture("Props/items#head", Order + 1) } } };
        return new("Duck", layer: "zone") { item, item.Animator, item.Animator.RootT, new Collider(Shape.Box(1.2f, 1, new(0, 0.5f))) { IsTrigger = true } };
    }
}

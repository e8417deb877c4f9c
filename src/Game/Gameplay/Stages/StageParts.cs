using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Items;

namespace Mirevale.Gameplay.Stages;

/// <summary>Builds what stages have in common.</summary>
static class StageParts
{
    /// <summary>In front of the figure.</summary>
    public const int AimOrder = 150;

    /// <summary>Of a figure that stands.</summary>
    const float HipHeight = 0.86f;

    public static SceneObject Start() => new("start", at: new(0, HipHeight));

    public static StageFlag Flag()
    {
        SceneObject flag = ObjectiveTemplates.StageFlag();
        flag.LocalPosition = new(-1.6f, 0);
        return flag.Get<StageFlag>()!;
    }

    /// <summary>Behind the flag. Levels that have no firm ground there move it, or do without.</summary>
    public static MysteryBoxSpawnpoint MysteryBoxSpawnpoint()
    {
        var spawnpoint = new MysteryBoxSpawnpoint { Root = new("mystery box", at: new(-3.2f, 0)) };
        spawnpoint.Root.Add(spawnpoint);
        return spawnpoint;
    }

    /// <summary>Shows where the figure will fly.</summary>
    public static SpriteVisual Arrow()
    {
        var arrow = new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/aim#arrow"), Order = AimOrder };
        _ = new SceneObject("picture") { arrow };
        return arrow;
    }
}

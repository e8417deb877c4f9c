using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Items;

namespace Mirevale.Gameplay.Stages;

/// <summary>Creates the parts all stages need.</summary>
static class StageParts
{
    public const int AimSortingOrder = 150;   // in front of the figure
    const float HipHeight = 0.86f;   // metres, when standing

    public static SceneObject CreateStartPoint() => new("start", position: new(0, HipHeight));

    public static StageFlag CreateFlag()
    {
        SceneObject flag = ObjectiveTemplates.BuildStageFlag();
        flag.LocalPosition = new(-1.6f, 0);
        return flag.Get<StageFlag>()!;
    }

    /// <summary>Creates the spawn point for mystery boxes, behind the stage's flag. Levels without solid ground there move or remove it.</summary>
    public static MysteryBoxSpawnpoint CreateMysteryBoxSpawnpoint()
    {
        var spawnpoint = new MysteryBoxSpawnpoint { Root = new("mystery box", position: new(-3.2f, 0)) };
        spawnpoint.Root.Add(spawnpoint);
        return spawnpoint;
    }

    /// <summary>Creates an arrow that shows the direction of the jump.</summary>
    public static SpriteVisual CreateArrow()
    {
        var arrow = new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/aim#arrow"), Order = AimSortingOrder };
        _ = new SceneObject("picture") { arrow };
        return arrow;
    }
}

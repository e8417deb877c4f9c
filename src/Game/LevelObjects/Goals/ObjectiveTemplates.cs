namespace Mirevale.LevelObjects.Goals;

/// <summary>Creates the flags and triggers players need to win, and the flags that mark stages.</summary>
static class ObjectiveTemplates
{
    [Template("Prefabs/LevelObjects/GameFlag")]
    internal static SceneObject BuildFlag()
    {
        SpriteVisual cloth = CreatePicture("cloth", -53, Palette.Sun), emblem = CreatePicture("emblem", -52);
        var pole = new SceneObject("pole")
        {
            new SceneObject("cloth", position: new(0.06f, 2)) { CreatePicture("cloth-rim", -54), cloth, new SceneObject("emblem", position: new(0.48f, 0)) { emblem }, new FlagSway() },
            CreatePicture("pole", -51),
        };
        return new("GameFlag", layer: "zone")
        {
            new GameFlag
            {
                Pole = pole,
                activateMask = Layers.CreateSet("stickman"),
                flagCanvas = cloth,
                Emblem = emblem,
                activatedColor = Palette.Mint,
                ActivatedEmblem = Assets.Get<Sprite>("Props/flags#tick"),
                flagCollectAudioInfo = AudioInfoSO.Get("Effects/Flag"),
            },
            new Collider(Shape.Box(1.6f, 2.6f, new(0.4f, 1.3f))) { IsTrigger = true },
            pole,
        };
    }

    [Template("Prefabs/LevelObjects/StageFlag")]
    internal static SceneObject BuildStageFlag()
    {
        SpriteVisual cloth = CreatePicture("stage-cloth", -53, Palette.Cream);
        var pole = new SceneObject("pole")
        {
            new SceneObject("cloth", position: new(0.05f, 1.35f)) { CreatePicture("stage-cloth-rim", -54), cloth, new FlagSway() },
            CreatePicture("stage-pole", -51),
        };
        return new("flag") { new StageFlag { flagT = pole, flagCloth = cloth, noneClothColor = Palette.Cream, activeClothColor = Palette.Sky, failedClothColor = Palette.Crimson }, pole };
    }

    [Template("Prefabs/LevelObjects/ObjectiveTrigger")]
    static SceneObject BuildTrigger() => new("ObjectiveTrigger") { new ObjectiveTrigger() };

    static SpriteVisual CreatePicture(string name, int order, Color? color = null) =>
        new() { Sprite = Assets.Get<Sprite>("Props/flags#" + name), Order = order, Color = color ?? Color.White };
}

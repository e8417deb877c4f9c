using Mirevale.Gameplay.Worlds;

namespace Mirevale.EngineDemo;

static class EngineDemoTemplates
{
    static readonly Color Ink = Color.Parse("#231942"), Cream = Color.Parse("#FFF4DE");

    [Template("EngineDemo/View")]
    static SceneObject CreateView() => new("view")
    {
        new Camera { Background = Color.Parse("#FFD9A0") },
        new MeshVisual { Mesh = WorldTemplates.CreateSky(Assets.Get<SO_WorldInfo>("WorldsInfo/Default")!.UsualTime.Sky), Order = -1000 },
        CreateBackdrop("sun", -1.7f, 2.6f, -990),
        CreateBackdrop("cloud-1", 5.3f, 4.4f, -980), CreateBackdrop("cloud-2", -9.8f, 3.2f, -980), CreateBackdrop("cloud-2", 10.5f, 2.2f, -980),
        WorldTemplates.CreateLand("Worlds/backdrop-default#ridge", -15, 2.7f, 8, -970),
        CreateBackdrop("mist", -15, -1.4f, -960), WorldTemplates.CreateLand("Worlds/backdrop-default#hills", -15, 1.7f, 8, -950),
        CreateBackdrop("mist", -19, -2.6f, -940), WorldTemplates.CreateLand("Worlds/backdrop-default#shore", -15, 0.2f, 8, -930),
    };

    [Template("EngineDemo/Plants")]
    static SceneObject CreatePlants() => new("plants")
    {
        CreatePicture("Worlds/terrain-default#bush", new(-3.2f, 0), -50),
        CreatePicture("Worlds/terrain-default#sign", new(1.6f, 0), -50),
        CreatePicture("Worlds/terrain-default#reeds", new(2.6f, 0), -49),
    };

    [Template("EngineDemo/Flag")]
    static SceneObject CreateFlag() => new("flag")
    {
        new SpriteVisual { Sprite = GetSprite("Props/goal-flag#open"), Order = -20 },
        new AudioSource { Sound = Assets.Get<Sound>("Audio/Effects#flag"), Group = "SFX" },
        new GoalFlag { ReachedSprite = GetSprite("Props/goal-flag#reached") },
    };

    [Template("EngineDemo/Crane")]
    static SceneObject CreateCrane()
    {
        var rope = new LineVisual { InWorldSpace = true, Width = 0.1f, Color = Ink, Order = 8 };
        return new("crane")
        {
            rope,
            new SpriteVisual { Sprite = GetSprite("EngineDemo/crane#arm"), Order = 10 },
            new Crane { Load = Assets.Get<Template>("EngineDemo/Crate")!, Rope = rope },
        };
    }

    [Template("EngineDemo/Crate")]
    static SceneObject CreateCrate() => new("crate")
    {
        new SpriteVisual { Sprite = GetSprite("Props/crate") },
        new Collider(Shape.Box(1, 1)),
        new Body { Mass = 3 },
        new AudioSource { Sound = Assets.Get<Sound>("Audio/Effects#impact"), Group = "SFX" },
        new ImpactSound(),
        CreatePicture("EngineDemo/crane#ring", new(0, 0.5f), -1),
    };

    [Template("EngineDemo/Switch")]
    static SceneObject CreateSwitch()
    {
        SceneObject plate = CreatePicture("EngineDemo/switch#plate", new(0, 0.24f), -11);
        return new("switch")
        {
            new SpriteVisual { Sprite = GetSprite("EngineDemo/switch#base"), Order = -10 },
            plate,
            new Collider(Shape.Box(2.1f, 0.25f, new(0, 0.125f))),
            new Collider(Shape.Box(1.9f, 0.2f, new(0, 0.35f))) { IsTrigger = true },
            new FloorSwitch { Plate = plate },
        };
    }

    [Template("EngineDemo/Hud")]
    static SceneObject CreateHud()
    {
        var number = new Label { FontSize = 22, Bold = true, Color = Cream };
        var labelRect = UiRect.Fill(new(0, 8, 0, 0));
        return new("hud")
        {
            new Canvas(),
            new SceneObject("tally")
            {
                UiRect.At(Anchor.TopLeft, new(124, 48), new(24, -24)),
                new Image { Sprite = GetSprite("UI/panel#counter"), Mode = ImageMode.Sliced },
                new SceneObject("icon") { UiRect.At(Anchor.Left, new(30, 30), new(16, 0)), new Image { Sprite = GetSprite("UI/icons#flag"), Color = Color.Parse("#FFC93C") } },
                new SceneObject("number") { UiRect.At(Anchor.Left, new(60, 40), new(56, 0)), number },
                new Tally { Number = number },
            },
            new SceneObject("drop")
            {
                UiRect.At(Anchor.BottomRight, new(200, 84), new(-24, 24)),
                new Image { Sprite = GetSprite("UI/button-yellow#normal"), Mode = ImageMode.Sliced },
                new PushButton { Normal = GetSprite("UI/button-yellow#normal"), Pressed = GetSprite("UI/button-yellow#pressed"), Label = labelRect },
                new SceneObject("label") { labelRect, new Label { Text = "Drop", FontSize = 28, Bold = true, Align = TextAlign.Center, Color = Ink, CatchesPointer = false } },
            },
        };
    }

    static SceneObject CreateBackdrop(string spriteName, float x, float y, int order) => CreatePicture("Worlds/backdrop-default#" + spriteName, new(x, y), order);
    static SceneObject CreatePicture(string path, Vector2 position, int order) => new(path[(path.IndexOf('#') + 1)..], position) { new SpriteVisual { Sprite = GetSprite(path), Order = order } };
    static Sprite GetSprite(string path) => Assets.Get<Sprite>(path)!;
}

using Mirevale.Data.Look;
using Mirevale.Hud.Widgets;
using Mirevale.Ui.Media;

namespace Mirevale.Hud;

/// <summary>What lies over every level.</summary>
static class HudTemplates
{
    /// <summary>A thumb finds these without looking.</summary>
    internal const float LargeButton = 96;
    const float SmallButton = 76;

    [Template("Prefabs/UI/InGame/GameUI")]
    internal static SceneObject InGame()
    {
        var canvas = new Canvas();
        GameplayUI gameplay = Gameplay();
        SceneObject beforeStart = BeforeStartUI.Build();
        return new("GameUI")
        {
            canvas,
            new GameUI { Canvas = canvas, Gameplay = gameplay, BeforeStart = beforeStart.Get<BeforeStartUI>()! },
            gameplay.Object,
            beforeStart,
        };
    }

    static GameplayUI Gameplay()
    {
        var hud = new GameplayUI
        {
            Root = UiRect.Fill(),
            RootGroup = new UiGroup(),
            ControlScreensContainer = UiRect.Fill(),
            ObjectivePresenterTemplate = Assets.Get<Template>("Prefabs/UI/InGame/LevelObjective")!,
            ObjectivesContainer = Make.Row(),
            Healthbar = Make.Bar(),
            TimerText = Make.Number(),
            TimerGradient = new((0, Paint.Cream), (0.6f, Paint.Cream), (1, Paint.Error)),
            BloodOverlayImage = new() { Sprite = Assets.Get<Sprite>("UI/blood"), Enabled = false, CatchesPointer = false },
            PauseButton = Make.IconButton("pause"),
            RestartButton = Make.IconButton("restart"),
            CheckpointButton = CheckpointButton(),
            ExitButton = Make.IconButton("back"),
        };
        _ = new SceneObject("gameplay")
        {
            hud,
            new SceneObject("root")
            {
                hud.Root, hud.RootGroup,
                new SceneObject("blood") { hud.BloodOverlayImage },
                new SceneObject("safe area")
                {
                    UiRect.Fill(), new UISafeArea(),
                    new SceneObject("controls") { hud.ControlScreensContainer },
                    Make.Corner(Spot.TopLeft, Make.Column(hud.ObjectivesContainer, hud.Healthbar)),
                    Make.Corner(Spot.Top, hud.TimerGroup = Make.Counter(Make.Icon("clock", 32), hud.TimerText)),
                    Make.Corner(Spot.TopRight, hud.GameplayGroup = Make.Row(hud.ExitButton, hud.RestartButton, hud.CheckpointButton), hud.PauseButton),
                },
            },
        };
        return hud;
    }

    /// <summary>With the number of lives on it.</summary>
    static MButton CheckpointButton()
    {
        MButton button = Make.IconButton("checkpoint");
        button.Text = Make.Tag("", Paint.Mint);
        UiRect place = UiRect.At(Spot.BottomRight, new(34, 28), new(10, -6));
        place.Floats = true;
        SceneObject lives = ((Element)button.Text).Object;
        lives.Add(place);
        lives.Add(new FitContent { Width = true });
        return button.With(lives);
    }

    [Template("Prefabs/UI/InGame/LevelObjective")]
    static SceneObject LevelObjective()
    {
        var view = new LevelObjectiveView { Root = new(), Icon = Make.Picture(32), Text = Make.Number() };
        SceneObject counter = Make.Counter(view.Icon, view.Text);
        counter.Add(view.Root);
        counter.Add(view);
        counter.Add(new LevelObjectivePresenter { View = view, CompleteColor = Paint.Mint });
        return counter;
    }

    [Template("Prefabs/UI/InGame/ControlScreen_Ragdoll")]
    static SceneObject Ragdoll()
    {
        var screen = new ControlScreen_Ragdoll
        {
            Root = UiRect.Fill(),
            IngameStuntButtonTemplate = Assets.Get<Template>("Prefabs/UI/InGame/StuntButton")!,
            RotateLeftButton = Make.IconButton("turn-left", LargeButton).Silent(),
            RotateRightButton = Make.IconButton("turn-right", LargeButton).Silent(),
            StandupButton = Make.IconButton("stand", SmallButton).Silent(),
            InteractButton = Make.Button(icon: "use").Silent(),
            UngrabButton = Make.IconButton("let-go", LargeButton).Silent(),
            JointParamsStateSlider = Make.Slider(0, 6, whole: true),
        };
        return new("ControlScreen_Ragdoll")
        {
            UiRect.Fill(), screen,
            new SceneObject("root")
            {
                screen.Root,
                Make.Corner(Spot.BottomLeft, screen.RotateLeftButton, screen.RotateRightButton),
                Make.Corner(Spot.Left, screen.JointParamsStateSlider),
                (screen.ActionButtonsContainer = Make.Corner(Spot.BottomRight, screen.StandupButton, screen.InteractButton, screen.UngrabButton)),
            },
        };
    }

    [Template("Prefabs/UI/InGame/StuntButton")]
    static SceneObject Stunt()
    {
        var stunt = new InGameStuntButton { Button = Make.IconButton("stunt", SmallButton, MAssets.GetColor("StuntsButtonBackground")).Silent() };
        stunt.StuntImage = stunt.Button.Icon!;
        stunt.Button.Object.Add(stunt);
        return stunt.Button.Object;
    }
}

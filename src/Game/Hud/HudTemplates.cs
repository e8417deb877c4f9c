using Mirevale.Data.AssetRefs;
using Mirevale.Hud.Stages;
using Mirevale.Hud.Weapons;
using Mirevale.Hud.Widgets;
using Mirevale.Ui.Layout;

namespace Mirevale.Hud;

static class HudTemplates
{
    internal const float ButtonSize = 64;   // small, to show more of the level; most players use the keys anyway
    internal const float CornerButtonSize = 52;
    const float CornerButtonsInset = 72;   // space at the top for the corner buttons and their key hints
    const float ObjectivesInset = 184;   // space at the top left for objectives, health and goal cards

    [Template("Prefabs/UI/InGame/GameUI")]
    internal static SceneObject BuildGameUI()
    {
        var canvas = new Canvas();
        GameplayUI gameplay = CreateGameplayUI();
        SceneObject beforeStart = BeforeStartUI.Build();
        return new("GameUI")
        {
            canvas,
            new GameUI { Canvas = canvas, Gameplay = gameplay, BeforeStart = beforeStart.GetInChildren<BeforeStartUI>()! },
            gameplay.Object,
            beforeStart,
        };
    }

    static GameplayUI CreateGameplayUI()
    {
        var hud = new GameplayUI
        {
            Root = UiRect.Fill(),
            RootGroup = new UiGroup(),
            ControlScreensContainer = UiRect.Fill(),
            ObjectivePresenterTemplate = Assets.Get<Template>("Prefabs/UI/InGame/LevelObjective")!,
            ObjectivesContainer = UiKit.Row(),
            Healthbar = UiKit.Bar(coveredWidth: 27).Sized(width: 160),
            TimerText = UiKit.Number(),
            TimerGradient = new((0, Palette.Cream), (0.6f, Palette.Cream), (1, Palette.Error)),
            TickAudio = AudioInfoSO.Get("TimerTick"),
            BloodOverlayImage = new() { Sprite = Assets.Get<Sprite>("UI/blood"), Enabled = false, CatchesPointer = false },
            PauseButton = UiKit.IconButton("pause", CornerButtonSize).ShowingKey(InputAction.Back),
            RestartButton = CreateRetryButton("restart"),
            CheckpointButton = CreateRetryButton("checkpoint").WithCounter(),
            ExitButton = UiKit.IconButton("quit", CornerButtonSize),
            CheatsButton = UiKit.IconButton("cheats", CornerButtonSize).WithKey(InputAction.Cheats),
            CheatsActive = CreateStatusLight(Palette.Mint),
            CheatsNotActive = CreateStatusLight(Palette.DarkGrey),
            FpsText = UiKit.Tag("", Palette.Ink),
        };
        _ = new SceneObject("gameplay")
        {
            hud,
            new SceneObject("root", active: false)   // hidden until there's a level
            {
                hud.Root, hud.RootGroup,
                new SceneObject("blood") { hud.BloodOverlayImage },
                new SceneObject("safe area")
                {
                    UiRect.Fill(), new UISafeArea(),
                    new SceneObject("controls") { hud.ControlScreensContainer },
                    new SceneObject("objectives and health")
                    {
                        UiRect.Fill(), new UiGroup { BlocksPointer = false },   // players may want to aim at something behind it
                        UiKit.Corner(Anchor.TopLeft, UiKit.ResponsiveRow(hud.ObjectivesContainer, UiKit.Row(hud.Healthbar.With(CreateHeartIcon())).Sized(height: 48))),
                    },
                    new SceneObject("time")
                    {
                        UiRect.Fill(), new PortraitRect(UiRect.Fill(new Insets(0, 0, 0, CornerButtonsInset))),   // in portrait, below the corner buttons and their hint
                        UiKit.Corner(Anchor.Top, hud.TimerGroup = UiKit.Counter(UiKit.Icon("clock", 32), hud.TimerText)),
                    },
                    UiKit.Corner(Anchor.TopRight, hud.GameplayGroup = CreateRetryButtons(hud), hud.CheatsButton.With(hud.CheatsActive, hud.CheatsNotActive), hud.PauseButton),
                    new SceneObject("frame rate") { UiRect.Fill(new Insets(0, 0, 0, CornerButtonsInset)), UiKit.Corner(Anchor.TopRight, hud.FpsText.Object.Parent!) },
                },
            },
        };
        return hud;
    }

    static SceneObject CreateHeartIcon() => new("heart")
    {
        UiRect.At(Anchor.Left, new(38), new(-3, 0)).Floating(), new Image { Sprite = Assets.Get<Sprite>("Sprites/TextIcons#Heart"), CatchesPointer = false },
    };

    /// <summary>Creates an indicator light for the top right of a round button.</summary>
    static SceneObject CreateStatusLight(Color color) => new("status light")
    {
        UiRect.At(Anchor.TopRight, new(18), new(-2, -2)).Floating(), new Image { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Color = color, CatchesPointer = false },
    };

    static MButton CreateRetryButton(string icon) => UiKit.IconButton(icon, CornerButtonSize).WithKey(InputAction.Retry).PressedBySpaceAndEnter();

    static SceneObject CreateRetryButtons(GameplayUI hud)
    {
        MButton rescueButton = CreateRetryButton("checkpoint"), hint = UiKit.Button(HudParts.CreateHint("Hint.Stuck"));
        hint.BackgroundImage!.CatchesPointer = true;
        hint.OnClickEvent += () => Array.Find([rescueButton, hud.RestartButton, hud.CheckpointButton], static button => button.Object.ActiveInScene)!.Click();
        hud.StuckAdvisor = new StuckAdvisor
        {
            Hint = hint.Object, MainKeyCap = UiKit.KeyCap(InputAction.Shoot).Object, RescueButton = rescueButton,
            RetryButtons = UiKit.Row(rescueButton, hud.RestartButton, hud.CheckpointButton).Tagged("WaysBack"),
        };
        hint.Root.Object.Add(hud.StuckAdvisor.MainKeyCap);
        SceneObject group = UiKit.Row(hud.StuckAdvisor.Hint, hud.StuckAdvisor.RetryButtons, hud.ExitButton);
        group.Active = false;
        group.Add(hud.StuckAdvisor);
        return group;
    }

    /// <summary>Adds a badge with the number of uses left. The button's text sets this number.</summary>
    static MButton WithCounter(this MButton button)
    {
        button.Text = UiKit.Tag("", Palette.Cream);
        button.Text.Color = Palette.Ink;
        SceneObject badge = ((UiElement)button.Text).Object;
        badge.Add(UiRect.At(Anchor.TopLeft, new(34, 28), new(-8, 10)).Floating());
        badge.Add(new FitContent { Width = true });
        return button.With(badge);
    }

    [Template("Prefabs/UI/InGame/LevelObjective")]
    static SceneObject BuildLevelObjective()
    {
        var view = new LevelObjectiveView { Root = new(), Icon = UiKit.Picture(32), Text = UiKit.Number() };
        SceneObject counter = UiKit.Counter(view.Icon, view.Text);
        counter.Add(view.Root);
        counter.Add(view);
        counter.Add(new LevelObjectivePresenter { View = view, CompleteColor = Palette.Mint });
        return counter;
    }

    [Template("Prefabs/UI/InGame/ControlScreen_Ragdoll")]
    static SceneObject BuildRagdollScreen()
    {
        var screen = new ControlScreen_Ragdoll
        {
            IngameStuntButtonTemplate = Assets.Get<Template>("Prefabs/UI/InGame/StuntButton")!,
            RotateLeftButton = StageButtons.CreateHoldButton("tumble-left", InputAction.Left),
            RotateRightButton = StageButtons.CreateHoldButton("tumble-right", InputAction.Right),
            WeaponButton = WeaponScreenTemplates.CreateWeaponButton(),
            WeaponHint = HudParts.CreateHint("Hint.Weapon"),
            GadgetButton = CreateGadgetButton(),
            JetpackHint = HudParts.CreateHint("Hint.Jetpack"),
            HookHint = HudParts.CreateHint("Hint.Hook"),
            StandupButton = UiKit.IconButton("stand", ButtonSize).Silent().ActingOnPress().AsSwitch().WithKey(InputAction.Up).PressedBySpaceAndEnter(),   // appears where the player has just clicked to let go
            StandupHint = HudParts.CreateHint("Hint.Standup"),
            RollHint = HudParts.CreateHint("Hint.Roll"),
            InteractButton = UiKit.Button(icon: "use").Silent().ActingOnPress().WithKey(InputAction.Use).PressedBySpaceAndEnter(),
            UngrabButton = StageButtons.CreateLargeButton("let-go").ActingOnPress().AsSwitch(),
            UngrabHint = HudParts.CreateHint("Hint.Ungrab"),
            JointParamsStateSlider = UiKit.Slider(6, wholeNumbers: true),
            LoosenButton = UiKit.IconButton("limp", ButtonSize).Silent().ActingOnPress().WithKey(InputAction.TurnLeft),
            StiffenButton = UiKit.IconButton("stiff", ButtonSize).Silent().ActingOnPress().WithKey(InputAction.TurnRight),
        };
        (screen.FlyJoystick, screen.StandupKey, screen.StandupKeyCap) = (UiKit.Joystick(), screen.StandupButton.Get<ButtonKey>()!, screen.StandupButton.GetInChildren<KeyCap>(includeInactive: true)!.Object);
        screen.WeaponButton.Button.PressedBySpaceAndEnter();
        screen.FlyJoystick.disc.Object.Add(CreateFlightKeys());
        MButton turnLeft = screen.RotateLeftButton.With(PlaceAbove(screen.RollHint, Anchor.TopLeft), PlaceAbove(screen.JetpackHint, Anchor.TopLeft));
        MButton standUp = screen.StandupButton.With(PlaceAbove(screen.StandupHint, Anchor.TopRight)), letGo = screen.UngrabButton.With(PlaceAbove(screen.UngrabHint, Anchor.TopRight, -StageButtons.LargeSize));
        screen.GadgetButton.Button.With(PlaceAbove(screen.HookHint, Anchor.TopRight));
        screen.StandupHint.Get<Image>()!.CatchesPointer = true;   // clickable, because it looks like part of the button
        return HudParts.CreateControlScreen(screen, screen.FlyJoystick.Object,
            UiKit.Corner(Anchor.BottomLeft, turnLeft, screen.RotateRightButton).Tagged("FlightTurns"), WeaponScreenTemplates.PlaceButton(screen.WeaponButton, screen.WeaponHint),
            new SceneObject("stiffness")   // at the top, so it doesn't cover the ground below the figure
            {
                UiRect.Fill(new Insets(0, 0, 0, ObjectivesInset)), UiKit.Corner(Anchor.TopLeft, screen.StiffnessControls = UiKit.Row(screen.LoosenButton, screen.JointParamsStateSlider, screen.StiffenButton)),
            },
            screen.ActionButtonsContainer = UiKit.Corner(Anchor.BottomRight, screen.GadgetButton.Button, standUp, letGo).Tagged("FlightActions"),
            new SceneObject("use")   // separate, so the other buttons don't move under the player's thumb when this one appears
            {
                UiRect.Fill(new Insets(0, StageButtons.LargeSize + 30, 0, 0)), UiKit.Corner(Anchor.BottomRight, screen.InteractButton),
            });
    }

    /// <summary>Creates the joystick's key hints, one for each direction.</summary>
    static SceneObject CreateFlightKeys() => new("keys")
    {
        UiRect.Fill(26), UiKit.KeyCap(InputAction.Up, Anchor.Top).Object, UiKit.KeyCap(InputAction.Right, Anchor.Right).Object, UiKit.KeyCap(InputAction.Down, Anchor.Bottom).Object, UiKit.KeyCap(InputAction.Left, Anchor.Left).Object,
    };

    /// <summary>Places a hint above a button. It takes up no space in the layout, so the buttons stay where they are. Use <paramref name="offsetX"/> if another button can appear there.</summary>
    static SceneObject PlaceAbove(SceneObject hint, Vector2 corner, float offsetX = 0)
    {
        hint.Add(UiRect.At(corner, new(0, 48), new(offsetX, 56)).Floating());
        hint.Add(new FitContent { Width = true });
        return hint;
    }

    static GadgetButton CreateGadgetButton()
    {
        var gadgetButton = new GadgetButton { Button = UiKit.IconButton("use", ButtonSize).Silent().ActingOnPress().WithKey(InputAction.Gadget).WithCounter() };
        gadgetButton.Button.Object.Add(gadgetButton);
        return gadgetButton;
    }

    [Template("Prefabs/UI/InGame/StuntButton")]
    static SceneObject BuildStuntButton()
    {
        var stuntButton = new InGameStuntButton { Button = UiKit.IconButton("stunt", ButtonSize, MAssets.GetColor("StuntsButtonBackground")).Silent(), Key = new() };
        stuntButton.StuntImage = stuntButton.Button.Icon!;
        stuntButton.Button.Root.Object.Add(new SceneObject("key") { UiRect.Fill().Floating(), stuntButton.Key, UiKit.KeyCap(InputAction.Stunt).Object });
        stuntButton.Button.Object.Add(stuntButton);
        return stuntButton.Button.Object.Tagged("StuntButton_");
    }
}

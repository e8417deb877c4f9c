using Mirevale.Data.Look;
using Mirevale.Hud.Stages;
using Mirevale.Hud.Weapons;
using Mirevale.Hud.Widgets;
using Mirevale.Ui.Layout;

namespace Mirevale.Hud;

/// <summary>What lies over every level.</summary>
static class HudTemplates
{
    /// <summary>Sizes of round buttons: a thumb finds the large ones without looking.</summary>
    internal const float LargeButton = 96;
    const float SmallButton = 76, CornerButton = 64;

    /// <summary>From the upper edge, key caps included.</summary>
    const float BelowCorners = 84;

    /// <summary>The same for the card of a goal, which comes below his health.</summary>
    const float BelowGoals = 184;

    [Template("Prefabs/UI/InGame/GameUI")]
    internal static SceneObject InGame()
    {
        var canvas = new Canvas();
        GameplayUI gameplay = Gameplay();
        SceneObject beforeStart = BeforeStartUI.Build();
        return new("GameUI")
        {
            canvas,
            new GameUI { Canvas = canvas, Gameplay = gameplay, BeforeStart = beforeStart.GetInChildren<BeforeStartUI>()! },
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
            Healthbar = Make.Bar(covered: 24),
            TimerText = Make.Number(),
            TimerGradient = new((0, Paint.Cream), (0.6f, Paint.Cream), (1, Paint.Error)),
            TickAudio = AudioInfoSO.Named("TimerTick"),
            BloodOverlayImage = new() { Sprite = Assets.Get<Sprite>("UI/blood"), Enabled = false, CatchesPointer = false },
            PauseButton = Make.IconButton("pause", CornerButton).Showing(InputAction.Back),
            RestartButton = BackButton("restart"),
            CheckpointButton = BackButton("checkpoint").Counted(),
            ExitButton = Make.IconButton("quit", CornerButton),
            CheatsButton = Make.IconButton("cheats", CornerButton).WithKey(InputAction.Cheats),
            CheatsActive = Lamp(Paint.Mint),
            CheatsNotActive = Lamp(Paint.DarkGrey),
            FpsText = Make.Tag("", Paint.Ink),
        };
        _ = new SceneObject("gameplay")
        {
            hud,
            new SceneObject("root", active: false)   // until there is a level
            {
                hud.Root, hud.RootGroup,
                new SceneObject("blood") { hud.BloodOverlayImage },
                new SceneObject("safe area")
                {
                    UiRect.Fill(), new UISafeArea(),
                    new SceneObject("controls") { hud.ControlScreensContainer },
                    new SceneObject("state")
                    {
                        UiRect.Fill(), new UiGroup { BlocksPointer = false },   // he may aim at what lies behind
                        Make.Corner(Anchor.TopLeft, Make.Column(hud.ObjectivesContainer, hud.Healthbar.With(Heart()))),
                    },
                    new SceneObject("time")
                    {
                        UiRect.Fill(), new UprightPlace(UiRect.Fill(new Insets(0, 0, 0, BelowCorners))),   // below the hint that may stand between the corners
                        Make.Corner(Anchor.Top, hud.TimerGroup = Make.Counter(Make.Icon("clock", 32), hud.TimerText)),
                    },
                    Make.Corner(Anchor.TopRight, hud.GameplayGroup = WaysBack(hud), hud.CheatsButton.With(hud.CheatsActive, hud.CheatsNotActive), hud.PauseButton),
                    new SceneObject("frames") { UiRect.Fill(new Insets(0, 0, 0, BelowCorners)), Make.Corner(Anchor.TopRight, hud.FpsText.Object.Parent!) },
                },
            },
        };
        return hud;
    }

    static SceneObject Heart() => new("heart")
    {
        UiRect.At(Anchor.Left, new(38), new(-6, 0)).Floating(), new Image { Sprite = Assets.Get<Sprite>("Sprites/TextIcons#Heart"), CatchesPointer = false },
    };

    /// <summary>On the upper right of a round button.</summary>
    static SceneObject Lamp(Color color) => new("lamp")
    {
        UiRect.At(Anchor.TopRight, new(18), new(-2, -2)).Floating(), new Image { Sprite = Assets.Get<Sprite>("FX/effects#disc"), Color = color, CatchesPointer = false },
    };

    static MButton BackButton(string icon) => Make.IconButton(icon, CornerButton).WithKey(InputAction.Retry).PressedByMainKeys();

    static SceneObject WaysBack(GameplayUI hud)
    {
        MButton fetch = BackButton("checkpoint"), hint = Make.Button(HudParts.Hint("Hint.Stuck"));
        hint.BackgroundImage!.CatchesPointer = true;
        hint.OnClickEvent += () => Array.Find([fetch, hud.RestartButton, hud.CheckpointButton], static way => way.Object.ActiveInScene)!.Click();
        hud.Nudge = new Nudge
        {
            Hint = hint.Object, MainKey = Make.KeyCap(InputAction.Shoot).Object, FetchButton = fetch,
            Buttons = Make.Row(fetch, hud.RestartButton, hud.CheckpointButton).Tagged("WaysBack"),
        };
        hint.Root.Object.Add(hud.Nudge.MainKey);
        SceneObject group = Make.Row(hud.Nudge.Hint, hud.Nudge.Buttons, hud.ExitButton);
        group.Active = false;
        group.Add(hud.Nudge);
        return group;
    }

    /// <summary>Has a number on it, as its text: how often it can still be pressed.</summary>
    static MButton Counted(this MButton button)
    {
        button.Text = Make.Tag("", Paint.Cream);
        button.Text.Color = Paint.Ink;
        SceneObject count = ((Element)button.Text).Object;
        count.Add(UiRect.At(Anchor.TopLeft, new(34, 28), new(-12, 8)).Floating());
        count.Add(new FitContent { Width = true });
        return button.With(count);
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
            IngameStuntButtonTemplate = Assets.Get<Template>("Prefabs/UI/InGame/StuntButton")!,
            RotateLeftButton = StageButtons.Held("turn-left", InputAction.Left),
            RotateRightButton = StageButtons.Held("turn-right", InputAction.Right),
            WeaponButton = WeaponScreenTemplates.WeaponButton(),
            WeaponHint = HudParts.Hint("Hint.Weapon"),
            GadgetButton = GadgetButton(),
            JetpackHint = HudParts.Hint("Hint.Jetpack"),
            HookHint = HudParts.Hint("Hint.Hook"),
            StandupButton = Make.IconButton("stand", SmallButton).Silent().AtOnce().WithKey(InputAction.Up).PressedByMainKeys(),
            StandupHint = HudParts.Hint("Hint.Standup"),
            RollHint = HudParts.Hint("Hint.Roll"),
            InteractButton = Make.Button(icon: "use").Silent().AtOnce().WithKey(InputAction.Use).PressedByMainKeys(),
            UngrabButton = StageButtons.Large("let-go").AtOnce(),
            UngrabHint = HudParts.Hint("Hint.Ungrab"),
            JointParamsStateSlider = Make.Slider(6, whole: true),
            LimperButton = Make.IconButton("limp", SmallButton).Silent().AtOnce().WithKey(InputAction.TurnLeft),
            StifferButton = Make.IconButton("stiff", SmallButton).Silent().AtOnce().WithKey(InputAction.TurnRight),
        };
        (screen.FlyJoystick, screen.StandupKey, screen.StandupKeyCap) = (Make.Joystick(), screen.StandupButton.Get<ButtonKey>()!, screen.StandupButton.GetInChildren<KeyCap>(includeInactive: true)!.Object);
        screen.WeaponButton.Button.PressedByMainKeys();
        screen.FlyJoystick.disc.Object.Add(FlightKeys());
        MButton turnLeft = screen.RotateLeftButton.With(Above(screen.RollHint, Anchor.Top, LargeButton / 2), Above(screen.JetpackHint, Anchor.TopLeft));
        MButton standUp = screen.StandupButton.With(Above(screen.StandupHint, Anchor.TopRight)), letGo = screen.UngrabButton.With(Above(screen.UngrabHint, Anchor.TopRight, -StageButtons.LargeSize));
        screen.GadgetButton.Button.With(Above(screen.HookHint, Anchor.TopRight));
        screen.StandupHint.Get<Image>()!.CatchesPointer = true;    // it looks like a part of its button
        return HudParts.Screen(screen, screen.FlyJoystick.Object,
            Make.Corner(Anchor.BottomLeft, turnLeft, screen.RotateRightButton).Tagged("FlightTurns"), WeaponScreenTemplates.Place(screen.WeaponButton, screen.WeaponHint),
            new SceneObject("stiffness")   // what he falls through lies below
            {
                UiRect.Fill(new Insets(0, 0, 0, BelowGoals)), Make.Corner(Anchor.TopLeft, screen.Stiffness = Make.Row(screen.LimperButton, screen.JointParamsStateSlider, screen.StifferButton)),
            },
            screen.ActionButtonsContainer = Make.Corner(Anchor.BottomRight, screen.GadgetButton.Button, standUp, letGo).Tagged("FlightActions"),
            new SceneObject("use")   // it comes and goes, and no other button may move away under the thumb
            {
                UiRect.Fill(new Insets(0, StageButtons.LargeSize + 30, 0, 0)), Make.Corner(Anchor.BottomRight, screen.InteractButton),
            });
    }

    /// <summary>Within the joystick, each where it steers to.</summary>
    static SceneObject FlightKeys() => new("keys")
    {
        UiRect.Fill(26), Make.KeyCap(InputAction.Up, Anchor.Top).Object, Make.KeyCap(InputAction.Right, Anchor.Right).Object, Make.KeyCap(InputAction.Down, Anchor.Bottom).Object, Make.KeyCap(InputAction.Left, Anchor.Left).Object,
    };

    /// <summary>It takes no room there: buttons stay where thumbs find them. Another button may come above this one: then it stands aside.</summary>
    static SceneObject Above(SceneObject hint, Vector2 corner, float aside = 0)
    {
        hint.Add(UiRect.At(corner, new(0, 48), new(aside, 56)).Floating());
        hint.Add(new FitContent { Width = true });
        return hint;
    }

    static GadgetButton GadgetButton()
    {
        var gadget = new GadgetButton { Button = Make.IconButton("use", LargeButton).Silent().AtOnce().WithKey(InputAction.Gadget).Counted() };
        gadget.Button.Object.Add(gadget);
        return gadget;
    }

    [Template("Prefabs/UI/InGame/StuntButton")]
    static SceneObject Stunt()
    {
        var stunt = new InGameStuntButton { Button = Make.IconButton("stunt", SmallButton, MAssets.GetColor("StuntsButtonBackground")).Silent(), Key = new() };
        stunt.StuntImage = stunt.Button.Icon!;
        stunt.Button.Root.Object.Add(new SceneObject("key") { UiRect.Fill().Floating(), stunt.Key, Make.KeyCap(InputAction.Stunt).Object });
        stunt.Button.Object.Add(stunt);
        return stunt.Button.Object.Tagged("StuntButton_");
    }
}

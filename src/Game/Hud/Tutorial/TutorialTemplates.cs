using Mirevale.Gameplay;
using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;

namespace Mirevale.Hud.Tutorial;

/// <summary>Templates for building tutorials in levels, e.g. "Tutorial/Step" and "Tutorial/Condition_Timer".</summary>
static class TutorialTemplates
{
    const float SkipButtonHeight = 84;

    [AtStart]
    static void RegisterTemplates()
    {
        Register<TutorialCondition_CompleteSteps>();
        Register<TutorialCondition_Composite>();
        Register<TutorialCondition_Constant>();
        Register<TutorialCondition_EnterTrigger>();
        Register<TutorialCondition_GameEvent>();
        Register<TutorialCondition_Inverse>();
        Register<TutorialCondition_IsGrabbing>();
        Register<TutorialCondition_ProductState>();
        Register<TutorialCondition_RunStageAngle>();
        Register<TutorialCondition_RunStageSpeed>();
        Register<TutorialCondition_StageState>();
        Register<TutorialCondition_StickCondition>();
        Register<TutorialCondition_Stunt>();
        Register<TutorialCondition_Timer>();
        Register<TutorialAction_AddSimulatedInputTarget>();
        Register<TutorialAction_AnimatorPlay>();
        Register<TutorialAction_ClearSimulatedInputTargets>();
        Register<TutorialAction_Delay>();
        Register<TutorialAction_DisableUIHint>();
        Register<TutorialAction_EnableTaggedObject>();
        Register<TutorialAction_ExecuteEvent>();
        Register<TutorialAction_Slowmotion>();
        Register<TutorialAction_UIHint>();
        Register<TutorialAction_WorldHint>();
    }

    static void Register<T>() where T : Component, new() => Templates.Add("Tutorial/" + typeof(T).Name["Tutorial".Length..], static () => CreatePart(new T()));

    [Template("Tutorial/Step")]
    static SceneObject BuildStep() => new("Step") { new TutorialStep() };

    [Template("Tutorial/TriggerZone")]
    static SceneObject BuildTriggerZone() => CreatePart(new TutorialTriggerZone());

    /// <summary>Creates an object for a condition, action or zone. Trigger zones measure 1 × 1 m until the level scales them.</summary>
    static SceneObject CreatePart(Component part)
    {
        var partObject = new SceneObject(part.GetType().Name, layer: "zone") { part };
        if (part is ITriggerListener)
            partObject.Add(new Collider(Shape.Box(1, 1)) { IsTrigger = true });
        return partObject;
    }

    [Template("Tutorial/System")]
    static SceneObject BuildSystem()
    {
        MButton skipButton = UiKit.Button("Tutorial.Skip").Shining();
        var view = new TutorialView
        {
            SkipButton = skipButton,
            SkipCanvasGroup = new() { BlocksPointer = false },
            SkipRect = UiRect.At(Anchor.Top, new(0, SkipButtonHeight), new(0, SkipButtonHeight)),
            HintArrow = UiRect.At(Anchor.Center, new(76, 68)),
            HintArrowCanvasGroup = new() { BlocksPointer = false },
            WorldHint = LevelParts.CreatePicture("Props/lesson#ring", 70),
        };
        return new("Tutorial")
        {
            new TutorialSystem { View = view }, view,
            new SceneObject("ring", active: false) { view.WorldHint },
            (view.Root = new("canvas", active: false)
            {
                new Canvas { Order = CanvasOrder.Tutorial },
                new SceneObject("arrow", active: false) { view.HintArrow, view.HintArrowCanvasGroup, new Image { Sprite = HudParts.GetSprite("hint-arrow"), CatchesPointer = false } },
                new SceneObject("skip") { view.SkipRect, new FitContent { Width = true, Height = false }, view.SkipCanvasGroup, new Column { Padding = 10 }, skipButton.Object },
            }),
        };
    }
}

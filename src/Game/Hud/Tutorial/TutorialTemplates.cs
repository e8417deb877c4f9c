using Mirevale.Gameplay;
using Mirevale.Hud.Tutorial.Actions;
using Mirevale.Hud.Tutorial.Conditions;

namespace Mirevale.Hud.Tutorial;

/// <summary>Of these a level puts its lesson together: "Tutorial/System", "Tutorial/Step", "Tutorial/Condition_Timer", "Tutorial/Action_Delay" and so on.</summary>
static class TutorialTemplates
{
    const float SkipHeight = 84;

    [AtStart]
    static void Begin()
    {
        Add<TutorialCondition_CompleteSteps>();
        Add<TutorialCondition_Composite>();
        Add<TutorialCondition_Constant>();
        Add<TutorialCondition_EnterTrigger>();
        Add<TutorialCondition_GameEvent>();
        Add<TutorialCondition_Inverse>();
        Add<TutorialCondition_IsGrabbing>();
        Add<TutorialCondition_ProductState>();
        Add<TutorialCondition_RunStageAngle>();
        Add<TutorialCondition_StageState>();
        Add<TutorialCondition_StickCondition>();
        Add<TutorialCondition_Stunt>();
        Add<TutorialCondition_Timer>();
        Add<TutorialAction_AddSimulatedInputTarget>();
        Add<TutorialAction_AnimatorPlay>();
        Add<TutorialAction_ClearSimulatedInputTargets>();
        Add<TutorialAction_Delay>();
        Add<TutorialAction_DisableUIHint>();
        Add<TutorialAction_EnableTaggedObject>();
        Add<TutorialAction_ExecuteEvent>();
        Add<TutorialAction_Slowmotion>();
        Add<TutorialAction_UIHint>();
        Add<TutorialAction_WorldHint>();
    }

    static void Add<T>() where T : Component, new() => Templates.Add("Tutorial/" + typeof(T).Name["Tutorial".Length..], static () => Part(new T()));

    [Template("Tutorial/Step")]
    static SceneObject Step() => new("Step") { new TutorialStep() };

    [Template("Tutorial/TriggerZone")]
    static SceneObject TriggerZone() => Part(new TutorialTriggerZone());

    /// <summary>A zone is a metre wide and high, to be scaled.</summary>
    static SceneObject Part(Component part)
    {
        var o = new SceneObject(part.GetType().Name, layer: "zone") { part };
        if (part is ITriggerListener)
            o.Add(new Collider(Shape.Box(1, 1)) { IsTrigger = true });
        return o;
    }

    [Template("Tutorial/System")]
    static SceneObject System()
    {
        MButton skip = Make.Button("Tutorial.Skip").Shining();
        var view = new TutorialView
        {
            SkipButton = skip,
            SkipCanvasGroup = new() { BlocksPointer = false },
            SkipPlace = UiRect.At(Anchor.Top, new(0, SkipHeight), new(0, SkipHeight)),
            HintArrow = UiRect.At(Anchor.Center, new(76, 68)),
            HintArrowCanvasGroup = new() { BlocksPointer = false },
            WorldHint = LevelParts.Picture("Props/lesson#ring", 70),
        };
        return new("Tutorial")
        {
            new TutorialSystem { View = view }, view,
            new SceneObject("ring", active: false) { view.WorldHint },
            (view.Root = new("canvas", active: false)
            {
                new Canvas { Order = CanvasOrder.Lesson },
                new SceneObject("arrow", active: false) { view.HintArrow, view.HintArrowCanvasGroup, new Image { Sprite = HudParts.Picture("hint-arrow"), CatchesPointer = false } },
                new SceneObject("skip") { view.SkipPlace, new FitContent { Width = true, Height = false }, view.SkipCanvasGroup, new Column { Padding = 10 }, skip.Object },
            }),
        };
    }
}

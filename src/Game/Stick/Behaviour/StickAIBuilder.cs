using Mirevale.Stick.Behaviour.Moods;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Stick.Behaviour;

/// <summary>Builds the AI for enemies and allies: their emotions, their speech, and the signs above their heads.</summary>
static class StickAIBuilder
{
    const int SignOrder = 200, BubbleOrder = 210;   // sorting orders in front of the whole level
    static readonly Vector2 SignOffset = new(0.78f, 1.2f), MouthOffset = new(0.3f, 0.14f);   // relative to the head of a figure that faces right

    /// <param name="mappingsName">The asset in Stick/Minds that defines how the figure reacts to events.</param>
    public static void AddTo(SceneObject figure, string mappingsName)
    {
        var mappings = Assets.Get<SO_EventMappings>($"Stick/Minds/{mappingsName}")!;
        var ai = new StickStateController
        {
            EmotionConfigsSO = Assets.Get<SO_EmotionConfigs>("Stick/Minds/Emotions"),
            StateRuleConfigsSO = Assets.Get<SO_StateRuleConfigs>("Stick/Minds/Rules"),
            EventProcessor = new() { EventMappings = mappings },
            DialogueController = new() { EventMappings = mappings, DrawerTemplate = Assets.Get<Template>("Prefabs/Stick/SpeechBubble")! },
        };
        var aiObject = new SceneObject("AI") { ai, ai.EventProcessor, ai.DialogueController };
        AddEmotionController(ai, aiObject);
        ai.StateAnimators = [CreateAlertAnimator(aiObject), CreateAttackingAnimator(aiObject), CreateTerrifiedAnimator(), CreateDeadAnimator(aiObject)];
        foreach (StickStateAnimator animator in ai.StateAnimators)
            aiObject.Add(animator);
        figure.Add(aiObject);
        figure.Get<SController>()!.stickStateController = ai;
    }

    [Template("Prefabs/Stick/SpeechBubble")]
    static SceneObject BuildSpeechBubble()
    {
        var bubble = new StickDialogueDrawer
        {
            Animator = new() { Motions = Assets.Get<MotionSet>("Stick/Minds/Bubble"), InRealTime = true },   // real time; in slow motion, the next bubble would otherwise appear before this bubble has gone
            Body = new() { Sprite = GetSprite("bubble"), Mode = SpriteMode.Sliced, Order = BubbleOrder },
            Rend = new() { Order = BubbleOrder + 2 },
            Text = new() { FontSize = 30, Bold = true, Wraps = true, Align = TextAlign.Center, Color = Palette.Ink, Order = BubbleOrder + 2 },
            Tail = new("tail") { new SpriteVisual { Sprite = GetSprite("tail"), Order = BubbleOrder + 1 } },
            FollowOffset = new(0, 0.98f),
        };
        return new("SpeechBubble")
        {
            bubble, bubble.Animator,
            new SceneObject("all")
            {
                new SceneObject("body") { bubble.Body }, bubble.Tail,
                new SceneObject("picture") { bubble.Rend }, new SceneObject("text") { bubble.Text },
            },
        };
    }

    /// <summary>Adds the signs of fear: drops of sweat and a blue tint on the face.</summary>
    static void AddEmotionController(StickStateController ai, SceneObject aiObject)
    {
        SpriteVisual sweat = CreateSign("fear"), tint = CreateTint();
        ai.EmotionController = new()
        {
            StateRendRootT = new("mood") { new SceneObject("fear", position: new(-0.45f, 0.42f)) { sweat } },
            HeadOverlay = tint,
            StateOverlayColors = [new(StickState.Terrified, Color.Parse("#8FD0FF"))],
            StateTransitionRends = [new() { After = [StickState.Terrified], Rend = sweat, AudioInfo = Assets.Get<AudioInfoSO>("Audio/Stick/Scream") }],
        };
        aiObject.Add(ai.EmotionController);
        aiObject.Add(ai.EmotionController.StateRendRootT);
        aiObject.Add(new SceneObject("fear tint") { tint });
    }

    static StickStateAnimator CreateAlertAnimator(SceneObject aiObject)
    {
        SpriteVisual sign = CreateSign("alert");
        return new StickStateAnimator_Alert { TargetState = StickState.Alert, Rend = sign, RendRootT = AddSignRoot(aiObject, sign), HeadOffset = SignOffset };
    }

    static StickStateAnimator CreateAttackingAnimator(SceneObject aiObject)
    {
        SpriteVisual sign = CreateSign("attack"), tint = CreateTint();
        aiObject.Add(new SceneObject("anger tint") { tint });
        return new StickStateAnimator_Attacking
        {
            TargetState = StickState.Attacking, EnterDelayRange = new(0, 0.05f), Rend = sign, RendRootT = AddSignRoot(aiObject, sign), HeadOffset = SignOffset, HeadOverlay = tint, HeadOverlayColor = Color.Parse("#FF6B75"),
        };
    }

    static StickStateAnimator CreateTerrifiedAnimator() => new StickStateAnimator_Terrified
    {
        TargetState = StickState.Terrified,
        ThrowUpTemplate = Assets.Get<Template>("Particles/ThrowUp")!,
        HeadOffset = MouthOffset,
        ThrowUpAudioInfo = Assets.Get<AudioInfoSO>("Audio/Stick/ThrowUp")!,
        DialogueConfigs = Assets.Get<SO_DialogueConfigs>("Stick/Minds/Lines/Terror"),
    };

    static StickStateAnimator CreateDeadAnimator(SceneObject aiObject)
    {
        Particles soul = MoodParticles.CreateSoul();
        aiObject.Add(new SceneObject("soul") { soul });
        return new StickStateAnimator_Dead { TargetState = StickState.Dead, SoulParticles = soul };
    }

    static SceneObject AddSignRoot(SceneObject aiObject, SpriteVisual sign)
    {
        var root = new SceneObject("sign") { new SceneObject("picture") { sign } };
        aiObject.Add(root);
        return root;
    }

    static SpriteVisual CreateSign(string name) => new() { Sprite = GetSprite(name), Order = SignOrder, Enabled = false };

    static SpriteVisual CreateTint() => new() { Color = Color.Clear };

    static Sprite GetSprite(string name) => Assets.Get<Sprite>("Stick/signs#" + name)!;
}

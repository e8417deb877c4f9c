using Mirevale.Core.DebugDrawing;
using Mirevale.Stick.Behaviour.Moods;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Stick.Behaviour;

/// <summary>A figure's AI. Events trigger emotions, which fade over time and determine the figure's state.</summary>
public class StickStateController : Component
{
    readonly EngineLogger _log = new("StickStateController");
    readonly Dictionary<EmotionType, Emotion> _emotions = [];
    List<StateRuleConfig> _stateRuleConfigs;
    float _emotionsUpdateTimer;
    bool _hasInit;

    /// <summary>The emotions the figure can have. The AI stays inactive unless this and <see cref="StateRuleConfigsSO"/> are both set.</summary>
    public SO_EmotionConfigs? EmotionConfigsSO;
    public SO_StateRuleConfigs? StateRuleConfigsSO;
    public float EmotionsUpdateInterval = 0.5f;   // seconds

    public StickEventProcessor? EventProcessor;
    public StickDialogueController? DialogueController;
    public StickEmotionController? EmotionController;
    public List<StickStateAnimator> StateAnimators = [];

    public MReactiveProperty<StickState> State { get; } = new(StickState.Idle);
    public SController SController { get; private set; }

    public SceneObject headT => SController.GetLimb("head").GetTransform();

    /// <summary>Starts the AI. Does nothing if it's already running, because figures can be initialised more than once.</summary>
    public void Init(SController controller)
    {
        if (_hasInit || EmotionConfigsSO == null || StateRuleConfigsSO == null)
            return;
        SController = controller;
        controller.OnDieEvent += OnDeath;
        foreach (EmotionConfig config in EmotionConfigsSO.Configs)
            _emotions.Add(config.Type, new(config));
        _stateRuleConfigs = StateRuleConfigsSO.Configs;
        EventProcessor?.Init(this);
        foreach (StickStateAnimator animator in StateAnimators)
            animator.Init(this);
        DialogueController?.Init(this);
        EmotionController?.Init(this);
        _log.Info($"[StickStateSystem]: Init with {_emotions.Count} emotions and {_stateRuleConfigs.Count} rules");
        _hasInit = true;
    }

    /// <summary>Changes an emotion, lets all emotions fade by one interval, and updates the state immediately.</summary>
    public void AffectEmotion(EmotionType type, float amount)
    {
        if (!IsAwake || !_emotions.TryGetValue(type, out Emotion? emotion))
            return;
        emotion.Add(amount);
        UpdateAll();
    }

    /// <summary>Says a line, unless the figure is dead.</summary>
    public void ShowDialogue(StickDialogueArgs args)
    {
        if (State.Value != StickState.Dead)
            DialogueController?.ShowDialogue(args);
    }

    public float ComputeRuleScore(StateRuleConfig config)
    {
        float score = config.BaseScore;
        foreach (EmotionWeight weight in config.EmotionWeights)
            if (_emotions.TryGetValue(weight.Type, out Emotion? emotion))
                score += weight.Evaluate(emotion.Intensity);
        return score;
    }

    /// <summary>Displays the figure's emotions and state as text, for debugging. Call this every frame.</summary>
    public void DrawEmotionsDebug()
    {
        string emotionList = string.Join('\n', _emotions.Values.Select(emotion => $"{emotion.Type}: {emotion.Intensity}"));
        Vector2 head = Scenes.First<Camera>()!.ToScreen(headT.Position);
        MDraw.TextGUI($"{emotionList}\nState: {State.Value}", head + new Vector2(0, 0.2f * App.Size.Y), new(0, 1, 1, 0.8f), 0.02f * App.Size.Y, drawBackground: true);
    }

    protected override void OnFrame()
    {
        if (!IsAwake)
            return;
        _emotionsUpdateTimer += Clock.Delta;
        if (_emotionsUpdateTimer < EmotionsUpdateInterval)
            return;
        _emotionsUpdateTimer = 0;
        UpdateAll();
    }

    bool IsAwake => _hasInit && State.Value != StickState.Dead;

    void UpdateAll()
    {
        foreach (Emotion emotion in _emotions.Values)
            emotion.Update(EmotionsUpdateInterval);
        UpdateState();
    }

    void UpdateState()
    {
        StateRuleConfig? bestRule = null, currentRule = null;
        float bestScore = float.NegativeInfinity;
        foreach (StateRuleConfig rule in _stateRuleConfigs)
        {
            if (rule.State == State.Value)
                currentRule ??= rule;
            float score = ComputeRuleScore(rule);
            if (score > bestScore || MUtils.Approximately(score, bestScore) && rule.Priority > bestRule!.Priority)
                (bestRule, bestScore) = (rule, score);
        }
        if (bestRule != null && (currentRule == null || bestScore > ComputeRuleScore(currentRule) + currentRule.Stickiness))
            State.Value = bestRule.State;
    }

    void OnDeath() => State.Value = StickState.Dead;
}

using Korvo.Audio;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Makes a terrified figure tremble, whimper and sometimes throw up.</summary>
public class StickStateAnimator_Terrified : StickStateAnimator
{
    const int TerrorLayer = 2;   // animator layer above all others
    const float CalmDownTime = 1;   // seconds

    Particles? _throwUp;
    Routine? _whimperRoutine;
    JointsParamsState _initialJointParams;

    public Template ThrowUpTemplate;

    /// <summary>The mouth's offset from the head when the figure faces right.</summary>
    public Vector2 HeadOffset;
    public AudioInfoSO ThrowUpAudioInfo;
    public Vector2 ThrowUpDelayRange = new(0.2f, 0.6f), ThrowUpDurationRange = new(1, 2.5f);   // seconds
    public Vector2 ThrowUpCountRange = new(-1, 2);   // rounded towards 0, so two in three figures don't throw up
    public SO_DialogueConfigs? DialogueConfigs;
    public Vector2 DialogueDelayRange = new(1, 2);   // seconds

    SAController Skeleton => StateController.SController.animationController;
    SPController Ragdoll => StateController.SController.physicsController;

    /// <summary>Whether the figure's joints were weak before it became terrified. Strengthening them just to throw up would knock the figure over.</summary>
    bool IsWeak => _initialJointParams < JointsParamsState.default_joint;

    protected override void OnEnter(StickState before)
    {
        _initialJointParams = Ragdoll.jointParamsState;
        Skeleton.OnAnimationCustomEvent += OnAnimationCustom;
        ShowTerror(true);
        Skeleton.PlayAnimation("terrified", TerrorLayer, 0, 1, null);
        Run(ThrowUp((int)MRandom.Range(ThrowUpCountRange)));
        if (DialogueConfigs != null)
            _whimperRoutine = Run(Whimper(DialogueConfigs));
    }

    protected override void OnExit(StickState after)
    {
        Skeleton.OnAnimationCustomEvent -= OnAnimationCustom;
        _throwUp?.Stop();
        _whimperRoutine?.Stop();
        if (after == StickState.Dead)
            return;
        Ragdoll.SetJointParams(_initialJointParams);
        Skeleton.anim.FadeWithin("idle", CalmDownTime, TerrorLayer);
        this.Wait(() => ShowTerror(IsActive), CalmDownTime);
    }

    void ShowTerror(bool show)
    {
        Skeleton.SetLayerWeight(0, show ? 0 : 1);
        Skeleton.SetLayerWeight(TerrorLayer, show ? 1 : 0);
    }

    IEnumerator<After> ThrowUp(int times)
    {
        for (int i = 0; i < times; i++)
        {
            yield return After.Seconds(MRandom.Range(ThrowUpDelayRange));
            if (!IsActive)
                yield break;
            Skeleton.PlayAnimation("throwing_up", TerrorLayer, 0, 0.5f, IsWeak ? null : JointsParamsState.default_joint);
            yield return After.Seconds(MRandom.Range(ThrowUpDurationRange));
            if (!IsActive)
                yield break;
            Ragdoll.SetJointParams(_initialJointParams);
        }
    }

    IEnumerator<After> Whimper(SO_DialogueConfigs lines)
    {
        while (true)
        {
            yield return After.Seconds(MRandom.Range(DialogueDelayRange));
            if (lines.Choose(priority: 0) is { } args)
                StateController.ShowDialogue(args);
        }
    }

    void OnAnimationCustom(string e)
    {
        if (e == "throwUp_stop")
            _throwUp?.Stop();
        else if (e == "throwUp_play" && IsActive)
        {
            _throwUp ??= CreateThrowUpParticles();
            _throwUp.Play();
            AudioManager.Instance.Play(ThrowUpAudioInfo, new() { IsSpatial = true, Transform = StateController.headT });
        }
    }

    /// <summary>Creates the vomit particles. They are attached to the head's sprite, so they are mirrored with it.</summary>
    Particles CreateThrowUpParticles()
    {
        var particles = ThrowUpTemplate.Create<Particles>(StateController.headT.Children[0]);
        particles.Object.LocalPosition = HeadOffset;
        return particles;
    }
}

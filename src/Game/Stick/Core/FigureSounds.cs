using Korvo.Audio;

namespace Mirevale.Stick.Core;

public class FigureSounds : FigureComponent
{
    public AudioInfoSO boneCrackAudioInfo, screamAudioInfo, screamFireAudioInfo, deathAudioInfo, grabAudioInfo;
    public AudioInfoSO bulletHitAudioInfo, footstepAudioInfo, ladderAudioInfo, efforAudioInfo, hahaAudioInfo;

    public void PlayJumpSound() => PlayAt(efforAudioInfo, HipPosition);
    public void PlayScreamSound() => PlayAt(screamAudioInfo, HipPosition);
    public void PlayPainSound() => PlayAt(screamFireAudioInfo, HipPosition, cooldown: 0.2f);
    public void PlayDeathSound() => PlayAt(deathAudioInfo, HipPosition);
    public void PlayFootstepSound() => PlayAt(footstepAudioInfo, Skeleton.Object.Position);
    public void PlayLadderSound() => PlayAt(ladderAudioInfo, Skeleton.Object.Position);
    public void PlayGrabSound(Vector2 position) => PlayAt(grabAudioInfo, position);
    public void PlayBoneCrackSound(Vector2 position, float strength) => PlayAt(boneCrackAudioInfo, position, cooldown: 0.25f, volume: strength);

    /// <summary>Plays the figure's laugh at full volume, no matter how far away it is.</summary>
    public void PlayLaughSound() => AudioManager.Instance.Play(hahaAudioInfo, new() { Position = Figure.GetCurrentRootT().Position });

    public void PlayShotSound(Vector2 position, bool isPainful)
    {
        if (isPainful)
            PlayAt(screamAudioInfo, position, cooldown: 0.5f);
        PlayAt(bulletHitAudioInfo, position, cooldown: 0.025f);
    }

    protected override void OnCreated() => Skeleton.OnAnimationEvent += OnAnimationEvent;

    Vector2 HipPosition => Figure.CurrentLimbsHolder.GetLimb("spine0")!.GetTransform().Position;

    void OnAnimationEvent(ESAEvent e)
    {
        if (e == ESAEvent.Footstep)
            PlayFootstepSound();
        else if (e == ESAEvent.Ladder)
            PlayLadderSound();
    }

    /// <summary>Plays a sound, unless it last played less than `cooldown` seconds ago.</summary>
    static void PlayAt(AudioInfoSO sound, Vector2 position, float cooldown = 0, float volume = 1) =>
        AudioManager.Instance.Play(sound, new() { Position = position, IsSpatial = true, CooldownTime = cooldown, VolumeFactor = volume });
}

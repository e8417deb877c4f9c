using Korvo.Audio;
using Mirevale.Ui.Audio;

namespace Mirevale.Stick.Core;

/// <summary>How the figure is heard.</summary>
public partial class SController
{
    public AudioInfoSO boneCrackAudioInfo, screamAudioInfo, screamFireAudioInfo, deathAudioInfo, grabAudioInfo;
    public AudioInfoSO bulletHitAudioInfo, footstepAudioInfo, ladderAudioInfo, efforAudioInfo, hahaAudioInfo;

    public void PlayJumpSound() => PlayAt(efforAudioInfo, Hip);
    public void PlayScreamSound() => PlayAt(screamAudioInfo, Hip);
    public void PlayFootstepSound() => PlayAt(footstepAudioInfo, animationController.Object.Position);
    public void PlayLadderSound() => PlayAt(ladderAudioInfo, animationController.Object.Position);
    public void PlayGrabSound(Vector2 position) => PlayAt(grabAudioInfo, position);

    Vector2 Hip => CurrentLimbsHolder.GetLimb("spine0")!.GetTransform().Position;

    void OnAnimationEvent(ESAEvent e)
    {
        if (e == ESAEvent.Footstep)
            PlayFootstepSound();
        else if (e == ESAEvent.Ladder)
            PlayLadderSound();
    }

    /// <summary>Not again within the cooldown, in game seconds.</summary>
    static void PlayAt(AudioInfoSO sound, Vector2 position, float cooldown = 0, float volume = 1) =>
        AudioManager.Instance.Play(sound, new() { Position = position, IsSpatial = true, CooldownTime = cooldown, VolumeFactor = volume });
}

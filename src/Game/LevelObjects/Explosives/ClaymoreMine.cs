namespace Mirevale.LevelObjects.Explosives;

/// <summary>Goes off when somebody comes near. A blinking line and a beep warn of it.</summary>
public class ClaymoreMine : Explosive, ITriggerListener
{
    bool _beepFlag;
    public LineVisual lineRend;

    /// <summary>How much of the line is seen, from 0 to 1, while it blinks once.</summary>
    public Curve colorBlinkCurve;
    public AudioSource beepAudioSource;

    /// <summary>In game seconds.</summary>
    public float blinkDuration = 1;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.Get<SPhysicsLimb>() != null)
            Detonate();
    }

    protected override void OnFrame()
    {
        float phase = (float)(Clock.Now % blinkDuration) / blinkDuration;
        lineRend.Color = Color.White.Faded(colorBlinkCurve.At(phase));
        bool isSecondHalf = phase > 0.5f;
        if (isSecondHalf && !_beepFlag)
            beepAudioSource.Play();
        _beepFlag = isSecondHalf;
    }
}

namespace Mirevale.LevelObjects.Explosives;

/// <summary>A mine that explodes when a figure touches it or crosses its beam. The beam blinks and the mine beeps as a warning.</summary>
public class ClaymoreMine : Explosive, ITriggerListener
{
    bool _beepFlag;
    public LineVisual lineRend;
    public Curve colorBlinkCurve;   // opacity of the beam during one blink
    public AudioSource beepAudioSource;
    public float blinkDuration = 1;   // seconds

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.Get<SPhysicsLimb>() != null)
            Detonate();
    }

    protected override void OnFrame()
    {
        float phase = (float)(Clock.Now % blinkDuration) / blinkDuration;
        lineRend.Color = Color.White.Faded(colorBlinkCurve.Evaluate(phase));
        bool isSecondHalf = phase > 0.5f;
        if (isSecondHalf && !_beepFlag)
            beepAudioSource.Play();
        _beepFlag = isSecondHalf;
    }
}

namespace Mirevale.Ui.Widgets;

/// <summary>Makes a sign swing when the card it hangs from moves sideways.</summary>
public class HangingSignPhysics : Component
{
    const double SettleTime = 0.05;   // seconds, real time; ignores movement while a new card is being positioned

    public UiRect sign;
    public UiRect pivotPanel;
    public float damping = 0.95f;   // fraction of the speed that remains after each frame
    public float gravity = 200;
    public float moveSensitivity = 1;
    public float maxAngle = 70;   // degrees; the sign is pushed back when it swings further
    public float limitStiffness = 5;
    public float limitExponent = 4;

    double _createTime;
    float _angle, _angularVelocity, _lastPivotX;

    protected override void OnCreated() => _createTime = Clock.RealNow;

    protected override void OnStarted() => _angularVelocity = float.DegreesToRadians(MRandom.SignedRange(20, 40));

    protected override void OnLateFrame()
    {
        float pivotX = pivotPanel.Object.Position.X, delta = Clock.RealDelta;
        if (Clock.RealNow - _createTime >= SettleTime && delta > 0)
            Swing((pivotX - _lastPivotX) / delta / App.Size.X, delta);
        _lastPivotX = pivotX;
    }

    void Swing(float pivotVelocity, float delta)
    {
        float limit = float.DegreesToRadians(maxAngle);
        float excess = Math.Clamp((Math.Abs(_angle) - limit) / limit, 0, 1);
        float acceleration = -moveSensitivity * pivotVelocity - gravity * MathF.Sin(_angle) - Math.Sign(_angle) * MathF.Pow(excess, limitExponent) * limitStiffness;
        _angularVelocity = (_angularVelocity + delta * acceleration) * damping;
        _angle += delta * _angularVelocity;
        sign.Object.LocalAngle = float.RadiansToDegrees(_angle);
    }
}

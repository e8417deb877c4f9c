namespace Mirevale.Ui.Widgets;

/// <summary>Lets a sign swing when the card on which it hangs moves sideways.</summary>
public class HangingSignPhysics : Component
{
    /// <summary>Real seconds in which a new card finds its place, and pushes nothing.</summary>
    const double SettleTime = 0.05;

    public UiRect sign;
    public UiRect pivotPanel;

    /// <summary>The share of its speed that it keeps each frame.</summary>
    public float damping = 0.95f;
    public float gravity = 200;
    public float moveSensitivity = 1;

    /// <summary>In degrees. Beyond it the sign is pushed back, the further the harder.</summary>
    public float maxAngle = 70;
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
        float beyond = Math.Clamp((Math.Abs(_angle) - limit) / limit, 0, 1);
        float acceleration = -moveSensitivity * pivotVelocity - gravity * MathF.Sin(_angle) - Math.Sign(_angle) * MathF.Pow(beyond, limitExponent) * limitStiffness;
        _angularVelocity = (_angularVelocity + delta * acceleration) * damping;
        _angle += delta * _angularVelocity;
        sign.Object.LocalAngle = float.RadiansToDegrees(_angle);
    }
}

namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Does it to the body that it stands on, if there is one.</summary>
public abstract class MiniFunction_Rigidbody : MiniFunction
{
    [SceneCall]
    public override void Invoke()
    {
        if (Get<Body>() is { } body)
            InvokeOnRigidbody(body);
    }

    protected abstract void InvokeOnRigidbody(Body body);
}

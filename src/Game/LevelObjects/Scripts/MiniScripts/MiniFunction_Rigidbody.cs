namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>An action on the body of its object. Does nothing if there is none.</summary>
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

namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>An action on the object's body, if it has one.</summary>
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

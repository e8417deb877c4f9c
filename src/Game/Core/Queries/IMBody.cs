namespace Korvo.Physics;

public interface IMBody
{
    string Name { get; }
    int Layer { get; }
    IMCollider Collider { get; }
}

namespace Mirevale.Core.Singletons;

/// <summary>A component with only one instance, which is kept when the scene changes. After a shutdown, no other one is created until the game is reset.</summary>
public abstract class Singleton<T> : InternalComponent where T : Singleton<T>, new()
{
    static readonly SingletonHolder<T> Holder = new(static () => new SceneObject().Add(new T()));

    public static T? inst => Holder.Inst;

    /// <summary>Whether there is an instance. Doesn't create one.</summary>
    public static bool hasInstanceSafe => Holder.HasInst;

    public static void InitIfNeeded(T? obj) => Holder.InitIfNeeded(obj);

    protected override void OnQuit() => Holder.Dispose();
}

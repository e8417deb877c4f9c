namespace Mirevale.Core.Singletons;

/// <summary>A singleton component that survives scene changes. After it has shut down, no new one is created until the game is reset.</summary>
public abstract class Singleton<T> : InternalComponent where T : Singleton<T>, new()
{
    static readonly SingletonHolder<T> Holder = new(static () => new SceneObject().Add(new T()));

    public static T? inst => Holder.Inst;

    /// <summary>Whether the instance exists. Doesn't create it.</summary>
    public static bool hasInstanceSafe => Holder.HasInst;

    public static void InitIfNeeded(T? obj) => Holder.InitIfNeeded(obj);

    protected override void OnQuit() => Holder.Dispose();
}

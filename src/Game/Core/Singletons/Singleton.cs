namespace Mirevale.Core.Singletons;

/// <summary>A kept component that exists once, found or made when it is first asked for. Once it was shut down there is none until the game is reset.</summary>
public abstract class Singleton<T> : InternalComponent where T : Singleton<T>, new()
{
    static readonly SingletonHolder<T> Holder = new(static () => new SceneObject().Add(new T()));

    public static T? inst => Holder.Inst;

    /// <summary>Asks without making one.</summary>
    public static bool hasInstanceSafe => Holder.HasInst;

    public static void InitIfNeeded(T? obj) => Holder.InitIfNeeded(obj);

    protected override void OnQuit() => Holder.Dispose();
}

namespace Mirevale.Unused;

/// <summary>Like <see cref="Singleton{T}"/>, but created from the template that has the same name as the class.</summary>
public abstract class SingletonFromResources<T> : InternalComponent where T : SingletonFromResources<T>
{
    static readonly SingletonHolder<T> Holder = new(static () => Assets.Get<Template>(typeof(T).Name)?.Create<T>());

    public static T? inst => Holder.Inst;

    public static void InitIfNeeded(T? obj) => Holder.InitIfNeeded(obj);

    protected override void OnQuit() => Holder.Dispose();
}

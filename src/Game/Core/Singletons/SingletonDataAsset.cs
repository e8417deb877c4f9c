namespace Mirevale.Core.Singletons;

/// <summary>A data asset that exists once: the packaged one that is named like its class. A reset of the game loads it anew.</summary>
public abstract class SingletonDataAsset<T> : DataAsset where T : SingletonDataAsset<T>
{
    /// <summary>Loaded and set up when it is first asked for.</summary>
    public static T inst => Assets.Get<T>(typeof(T).Name) ?? throw new FileNotFoundException($"Unable to load singleton of type {typeof(T).Name}");

    public static void InitIfNeeded() => _ = inst;

    /// <summary>Called once, when its values are read.</summary>
    protected abstract void Init();

    protected sealed override void OnLoaded() => Init();
}

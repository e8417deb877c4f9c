namespace Mirevale.Core.Singletons;

/// <summary>A singleton loaded from the file named after its class. Reloaded when the game is reset.</summary>
public abstract class SingletonDataAsset<T> : DataAsset where T : SingletonDataAsset<T>
{
    /// <summary>The shared instance, loaded on first use.</summary>
    public static T inst => Assets.Get<T>(typeof(T).Name) ?? throw new FileNotFoundException($"Unable to load singleton of type {typeof(T).Name}");

    public static void InitIfNeeded() => _ = inst;

    /// <summary>Called once, after the data has been loaded.</summary>
    protected abstract void Init();

    protected sealed override void OnLoaded() => Init();
}

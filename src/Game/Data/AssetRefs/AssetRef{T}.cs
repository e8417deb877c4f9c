namespace Mirevale.Data.AssetRefs;

public class AssetRef<T> : AssetRef where T : class
{
    /// <summary>The asset, or null if the reference is empty or the asset doesn't exist.</summary>
    public T? Asset => IsEmpty ? null : Assets.Get<T>(path);

    internal override bool Exists => Assets.Has<T>(path);

    public Task<T?> LoadAsync() => Assets.GetAsync<T>(path);
}

namespace Mirevale.Online;

/// <summary>The few requests that need no login.</summary>
[NotBuilt]
public class BackendApi(string baseUrl)
{
    public string BaseUrl => baseUrl;

    public virtual Task<Result<T>> GetConfig<T>(string key) => Task.FromResult(Result<T>.Fail("There is no backend yet."));
}

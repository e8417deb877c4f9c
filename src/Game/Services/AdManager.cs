namespace Mirevale.Services;

[NotBuilt]
public class AdManager : Component
{
    public static AdManager Inst;

    public bool IsInitialized => false;

    public void Setup() => Inst = this;

    public Task InitAsync() => Task.CompletedTask;

    public void Tick()
    {
    }

    public Task ShowInterstitialWithTimer() => Task.CompletedTask;

    public void BannerClear(bool enable)
    {
    }
}

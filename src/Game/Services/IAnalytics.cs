namespace Mirevale.Services;

/// <summary>Takes named events, with whatever belongs to them.</summary>
public interface IAnalytics
{
    void SetScreen(GameScreenType screen);
}

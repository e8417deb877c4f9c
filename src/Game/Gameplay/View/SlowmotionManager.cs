namespace Mirevale.Gameplay.View;

/// <summary>Plays one slow motion at a time.</summary>
[NotBuilt]
public class SlowmotionManager : SinglentonComponent<SlowmotionManager>
{
    /// <summary>While it is false, nobody starts or stops one.</summary>
    public bool canStopSlowmotion = true;

    public void CreateSlowmotion(SlowmotionParams parameters)
    {
    }

    public void StopSlowmotion()
    {
    }
}

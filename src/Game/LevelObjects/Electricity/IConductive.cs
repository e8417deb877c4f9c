namespace Mirevale.LevelObjects.Electricity;

/// <summary>What electricity runs through.</summary>
public interface IConductive
{
    /// <summary>The two touch from now on, or no longer.</summary>
    void NotifyConnected(IConductive conductive, bool connected);

    /// <summary>Goes on to all neighbours but the source first.</summary>
    void Accumulate(float damage, float? stunTime, IConductive? source);
}

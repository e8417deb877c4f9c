namespace Mirevale.LevelObjects.Electricity;

/// <summary>An object that conducts electricity.</summary>
public interface IConductive
{
    /// <summary>Called when another conductor is connected or disconnected.</summary>
    void NotifyConnected(IConductive conductive, bool connected);

    /// <summary>Adds a charge and passes it on to all neighbours except the source.</summary>
    void Accumulate(float damage, float? stunTime, IConductive? source);
}

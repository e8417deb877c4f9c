namespace Mirevale.Core;

/// <summary>Marks a part of the game that others already call but that doesn't do its work yet. The log names them all when the game starts.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class NotBuiltAttribute : Attribute
{
    internal static void TellAll()
    {
        foreach (Type type in typeof(Game).Assembly.GetTypes().Where(type => type.IsDefined(typeof(NotBuiltAttribute), inherit: false)))
            EngineLog.Warn($"not built: {type.Name}");
    }
}

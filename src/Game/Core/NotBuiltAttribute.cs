namespace Mirevale.Core;

/// <summary>Marks a part of the game that others already call but that doesn't do its work yet. When a developer starts the game, the log names them all.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class NotBuiltAttribute : Attribute
{
    internal static void TellAll()
    {
        foreach (Type type in typeof(Game).Assembly.GetTypes().Where(type => type.IsDefined(typeof(NotBuiltAttribute), inherit: false)))
            EngineLog.Warn($"not built: {type.Name}");
    }
}

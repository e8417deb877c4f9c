using System.Reflection;
using Mirevale.DevTools;

namespace Korvo;

/// <summary>Finds all actions for the developer console.</summary>
static class ConsoleActions
{
    /// <summary>The classes whose actions are listed first, in this order.</summary>
    static readonly string[] ClassOrder =
    [
        "CampaignManager", "GameSystem", "LootboxManager", "MissionManager", "ReviewSystem", "Client",
        "DevCheatsScreen", "GameplayUI", "MainMenuCanvas", "LoginScreen", "Console",
    ];

    public static IEnumerable<MethodInfo> All() =>
        FilterValid(MarkedMember.All<ConsoleActionAttribute>().Select(static marked => (MethodInfo)marked.Member));

    internal static IEnumerable<MethodInfo> FilterValid(IEnumerable<MethodInfo> marked) =>
        marked.Where(HasValidSignature).OrderBy(static method => Array.IndexOf(ClassOrder, method.DeclaringType!.Name) is var index and >= 0 ? index : ClassOrder.Length);

    static bool HasValidSignature(MethodInfo method)
    {
        bool isValid = method is { IsStatic: true, IsPublic: true } && method.GetParameters().Length == 0;
        if (!isValid)
            EngineLog.Error($"ConsoleAction method '{method.Name}' wrong signature: should be static and have 0 parameters!");
        return isValid;
    }
}

using System.Reflection;
using Newtonsoft.Json;

namespace Tolvar.Shared;

public static class JsonSettingsFactory
{
    /// <summary>Makes the serialiser include private members, as the server expects, and cut off lists that are too long.</summary>
    public static void SetupSerializer(JsonSerializerSettings settings) => settings.ContractResolver = new ListResolver
    {
        MaxLength = GameCommon.MaxListLength,
#pragma warning disable CS0618 // the recommended override would have to duplicate most of the resolver
        DefaultMembersSearchFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
#pragma warning restore CS0618
    };
}

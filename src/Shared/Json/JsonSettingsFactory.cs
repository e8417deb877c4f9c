using System.Reflection;
using Newtonsoft.Json;

namespace Tolvar.Shared;

public static class JsonSettingsFactory
{
    /// <summary>Lets private members of the exchanged records take part, as the backend expects.</summary>
    public static void SetupSerializer(JsonSerializerSettings settings) => settings.ContractResolver = new ListResolver
    {
#pragma warning disable CS0618 // The advised override would have to repeat most of the resolver.
        DefaultMembersSearchFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
#pragma warning restore CS0618
    };
}

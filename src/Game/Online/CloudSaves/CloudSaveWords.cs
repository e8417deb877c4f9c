using Mirevale.Online.Api;

namespace Mirevale.Online.CloudSaves;

static class CloudSaveWords
{
    /// <summary>As if its time had come.</summary>
    [Command("saves.push")]
    static void Push() => Client.CloudsavePush();
}

using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Start;

Log.Logger = new SilentLogger();
try
{
    if (HostCommands.TryRun(args))
        return 0;
    await (args is ["--private", var folder] ? PrivateServer.Run(folder) : PublicServer.Run(ServerOptions.Parse(args)));
    return 0;
}
catch (Exception e) when (e is HostException or SqliteException)   // a host's command may find the disk full
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

using Mirevale.Server.House;
using Mirevale.Server.Start;

Log.Logger = new SharedLog();
try
{
    if (Operator.TryDo(args))
        return 0;
    await (args is ["--private", var folder] ? PrivateServer.Run(folder) : OpenServer.Run(ServerOptions.Parse(args)));
    return 0;
}
catch (CannotServe e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

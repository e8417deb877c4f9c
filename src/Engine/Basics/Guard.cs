namespace Engine;

/// <summary>One who fails must not take the others along: logs where it happened and goes on.</summary>
static class Guard
{
    public static void Call(Component on, Hook hook)
    {
        try
        {
            on.Call(hook);
        }
        catch (Exception e)
        {
            Report(on.Path, e);
        }
    }

    public static void Call<T>(Component on, T with, Action<Component, T> what)
    {
        try
        {
            what(on, with);
        }
        catch (Exception e)
        {
            Report(on.Path, e);
        }
    }

    public static void Report(string where, Exception e) => EngineLog.Error($"{where}: {e}");
}

namespace Engine;

/// <summary>One who fails must not take the others along: logs where it happened and goes on.</summary>
static class Guard
{
    public static void Call(Component component, Hook hook)
    {
        try
        {
            component.Dispatch(hook);
        }
        catch (Exception e)
        {
            Report(component.Path, e);
        }
    }

    public static void Call<T>(Component component, T argument, Action<Component, T> action)
    {
        try
        {
            action(component, argument);
        }
        catch (Exception e)
        {
            Report(component.Path, e);
        }
    }

    public static void Report(string where, Exception e) => EngineLog.Error($"{where}: {e}");
}

namespace Tolvar.Shared;

/// <summary>The action to run for each tag in a tree.</summary>
public class TagIterateArgs
{
    public Action<TagBase>? Action;
}

namespace Tolvar.Shared;

/// <summary>What to do with each tag of a tree.</summary>
public class TagIterateArgs
{
    public Action<TagBase>? Action;
}

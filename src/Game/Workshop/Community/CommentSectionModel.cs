using Mirevale.Online;

namespace Mirevale.Workshop.Community;

/// <summary>The comments of a map that are loaded, in the order in which they are seen.</summary>
public class CommentSectionModel(int mapId)
{
    public int MapId => mapId;

    public ReactiveList<CommentModel> Comments { get; } = new();

    public CommentSectionStats Stats { get; private set; } = new();

    public event Action? OnStatsChanged;

    public void AddComment(CommentModel comment) => Comments.Add(comment);

    public void InsertComment(int index, CommentModel comment) => Comments.Insert(index, comment);

    public void RemoveComment(CommentModel comment) => Comments.Remove(comment);

    /// <summary>One by one, so that whoever follows them hears of each.</summary>
    public void ClearComments()
    {
        foreach (CommentModel comment in Comments.List.ToArray())
            RemoveComment(comment);
    }

    public void SetStats(CommentSectionStats stats)
    {
        Stats = stats;
        OnStatsChanged?.Invoke();
    }

    /// <summary>The player sees his own first, wherever it belongs.</summary>
    public void AddPosted(CommentModel comment)
    {
        InsertComment(0, comment);
        SetStats(Stats with { EndIndex = Stats.EndIndex + 1, TotalComments = Stats.TotalComments + 1 });
    }

    /// <summary>Takes over what the server says. False if it says nothing; then all stays as it is.</summary>
    public async Task<bool> Load(ListMapCommentsRequest request)
    {
        if ((await Network.ApiClient!.ListComments(request)).Value is not { } page)
            return false;
        ClearComments();
        foreach (CommentDto comment in page.Comments ?? [])
            AddComment(new(comment));
        SetStats(new(page.StartCommentId, page.EndCommentId, page.TotalComments));
        return true;
    }
}

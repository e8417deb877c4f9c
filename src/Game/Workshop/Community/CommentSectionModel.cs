using Mirevale.Online;

namespace Mirevale.Workshop.Community;

/// <summary>The comments loaded for a map, in display order.</summary>
public class CommentSectionModel(int mapId)
{
    public int MapId => mapId;

    public ReactiveList<CommentModel> Comments { get; } = new();

    public CommentSectionStats Stats { get; private set; } = new();

    public event Action? OnStatsChanged;

    public void AddComment(CommentModel comment) => Comments.Add(comment);

    public void InsertComment(int index, CommentModel comment) => Comments.Insert(index, comment);

    public void RemoveComment(CommentModel comment) => Comments.Remove(comment);

    /// <summary>Removes the comments one at a time, because the presenter needs an event for each.</summary>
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

    /// <summary>Adds a comment the player has just posted. It's always first, regardless of the sort order.</summary>
    public void AddPostedComment(CommentModel comment)
    {
        InsertComment(0, comment);
        SetStats(Stats with { EndIndex = Stats.EndIndex + 1, TotalComments = Stats.TotalComments + 1 });
    }

    /// <summary>Replaces the comments with a page from the server. Returns false, without changing anything, if the server doesn't respond.</summary>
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

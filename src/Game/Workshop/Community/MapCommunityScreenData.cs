using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Community;

public class MapCommunityScreenData : IContainerData
{
    public MapController Map;
    public CommentSectionModel CommentsModel;   // shown until the player changes the page or the sort order
    public int Page;
    public Action<CommentModel>? OnCommentAddedByPlayer;
}

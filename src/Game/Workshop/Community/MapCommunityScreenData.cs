using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Community;

public class MapCommunityScreenData : IContainerData
{
    public MapController Map;

    public CommentSectionModel CommentsModel;   // the comments to show first

    public int Page;
    public Action<CommentModel>? OnCommentAddedByPlayer;
}

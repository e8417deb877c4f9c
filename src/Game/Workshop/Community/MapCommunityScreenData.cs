using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Community;

public class MapCommunityScreenData : IContainerData
{
    public MapController Map;

    /// <summary>Holds what is seen first.</summary>
    public CommentSectionModel CommentsModel;

    public int Page;
    public Action<CommentModel>? OnCommentAddedByPlayer;
}

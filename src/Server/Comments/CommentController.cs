using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;
using Mirevale.Server.Maps;

namespace Mirevale.Server.Comments;

/// <summary>Below a map that somebody can see, he can read and write.</summary>
[ApiController]
public class CommentController(CommentStore comments, Catalogue catalogue, ServerFolder folder) : ControllerBase
{
    Asker Asker => Asker.Of(Request, folder.Settings);

    [HttpPost(ApiPaths.CommentsList)]
    public ListMapCommentsResponse List(ListMapCommentsRequest request) => CanSee(request.MapId) ? comments.List(request, Asker) : new() { Comments = [] };

    [Needs(PermissionType.Comment_Publish), Changes, HttpPost(ApiPaths.CommentsPublish)]
    public PostMapCommentResponse Publish(PostMapCommentRequest request) => CanSee(request.MapId) ? comments.Publish(request, Asker) : new() { Error = GameError.MapIsNotFound };

    [Needs(PermissionType.Player_Common), Changes(CanRepeat = true), HttpPost(ApiPaths.CommentsLike)]
    public LikeCommentResponse Like(LikeCommentRequest request) => comments.Like(User.Player(), request.CommentId);

    bool CanSee(int map) => catalogue.Get([map], Asker).Count > 0;
}

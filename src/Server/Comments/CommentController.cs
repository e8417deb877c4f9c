using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;

namespace Mirevale.Server.Comments;

/// <summary>Lets players read and write comments on the maps they can see.</summary>
[ApiController]
public class CommentController(CommentStore comments, MapCatalogue catalogue, ServerFolder folder) : ControllerBase
{
    Viewer Viewer => Viewer.From(Request, folder.Settings);

    [HttpPost(ApiPaths.CommentsList)]
    public ListMapCommentsResponse List(ListMapCommentsRequest request) => CanSee(request.MapId) ? comments.List(request, Viewer) : new() { Comments = [] };

    [RequirePermission(PermissionType.Comment_Publish), Transaction, HttpPost(ApiPaths.CommentsPublish)]
    public PostMapCommentResponse Publish(PostMapCommentRequest request) => CanSee(request.MapId) ? comments.Publish(request, Viewer) : new() { Error = GameError.MapIsNotFound };

    [RequirePermission(PermissionType.Player_Common), Transaction(IsIdempotent = true), HttpPost(ApiPaths.CommentsLike)]
    public LikeCommentResponse Like(LikeCommentRequest request) => comments.Like(User.GetPlayerId(), request.CommentId);

    bool CanSee(int map) => catalogue.Get([map], Viewer).Count > 0;
}

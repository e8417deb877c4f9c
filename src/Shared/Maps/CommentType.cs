namespace Tolvar.Shared;

public enum CommentType { Map, Profile }

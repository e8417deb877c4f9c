namespace Tolvar.Shared;

public class UpdateProfileRequest : ApiRequestBase
{
    /// <summary>Contains only what has changed.</summary>
    public ProfileModel? Profile;
}

public class UpdateProfileResponse : ApiResponseBasic;

namespace Tolvar.Shared;

public class UpdateProfileRequest : ApiRequestBase
{
    /// <summary>Only what has changed is set.</summary>
    public ProfileModel? Profile;
}

public class UpdateProfileResponse : ApiResponseBasic;

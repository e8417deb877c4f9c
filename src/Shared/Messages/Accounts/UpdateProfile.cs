namespace Tolvar.Shared;

public class UpdateProfileRequest : ApiRequestBase
{
    /// <summary>The new profile data. Only the changed fields are set.</summary>
    public ProfileModel? Profile;
}

public class UpdateProfileResponse : ApiResponseBasic;

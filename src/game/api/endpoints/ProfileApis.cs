using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Fetches the player's record.</summary>
[ApiPath("/user/getInfo", HttpMethod.POST)]
public sealed class UserGetInfoApi : ApiBase<UserGetInfoRequest, UserGetInfoResponse>
{
    protected override void OnSuccess(UserGetInfoResponse answer) => User.UpdateUser(answer.user);
}

/// <summary>Changes the player's name or language; the other one is sent as it is.</summary>
[ApiPath("/user/changeProfile", HttpMethod.POST)]
public sealed class UserChangeProfileApi : ApiBase<UserChangeProfileRequest, UserChangeProfileResponse>
{
    public static UserChangeProfileApi To(LanguageType language) =>
        new() { Request = { userName = User.User.name, langType = (int)language, keepsName = true } };

    protected internal override bool CountsWhenLate => true;

    protected override void OnSuccess(UserChangeProfileResponse answer)
    {
        if (answer.user is null) return;
        User.UpdateUser(answer.user);

        // A silent call only repeats this device's choice, and the player may have made another meanwhile.
        if (!IsSilent) Preferences.SaveInt(PlayerLanguage.PreferenceKey, answer.user.langType);
    }
}

/// <summary>Counts how often the player's name was changed.</summary>
[ApiPath("/user/getChangeProfileCount", HttpMethod.GET)]
public sealed class UserChangeNameCountApi : ApiBase<UserChangeNameCountRequest, UserChangeNameCountResponse>;

/// <summary>Checks a name for forbidden words.</summary>
[ApiPath("/user/validateProfileName", HttpMethod.POST)]
public sealed class NgWordValidationApi : ApiBase<NgWordValidationRequest, NgWordValidationResponse>;

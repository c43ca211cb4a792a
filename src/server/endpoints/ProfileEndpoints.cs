namespace Quillmoor.Server;

/// <summary>The player's own record: name, language, and the end of the account.</summary>
sealed class ProfileEndpoints(Player player)
{
    readonly Names names = new(player.Content);

    [Post("/user/getInfo")]
    public UserGetInfoResponse Info()
    {
        player.Languages.Keep();
        return new()
        {
            user = player.User(),
            playerEnergy = new PlayerEnergyModel { id = 1, requiredSecondsForRecovery = Stamina.SecondsPerPoint },
        };
    }

    [Post("/user/changeProfile")]
    public UserChangeProfileResponse Change(UserChangeProfileRequest request)
    {
        var language = (LanguageType)request.langType;
        if (!Enum.IsDefined(language)) throw Refusal.Invalid("There is no such language.");

        // An older build doesn't say that it only changes the language.
        bool keepsName = request.keepsName || (language != player.Languages.Here && request.userName == player.Profile.formerName);
        player.Languages.Choose(language);
        if (!keepsName) names.Change(player, request.userName, request.changeNumber);
        return new() { user = player.User() };
    }

    [Get("/user/getChangeProfileCount")]
    public UserChangeNameCountResponse NameChanges() => new() { userNameChangeLogCount = player.Profile.nameChanges };

    [Post("/user/validateProfileName")]
    public NgWordValidationResponse ValidateName(NgWordValidationRequest request)
    {
        names.Accept(request.userName);
        return new() { success = true };
    }

    [Delete("/user/delete")]
    public void Delete() => new Accounts(player.Transaction).Delete(player);
}

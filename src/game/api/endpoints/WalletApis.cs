namespace Quillmoor.Api;

/// <summary>Registers a further wallet with the account.</summary>
[ApiPath("/user/addWallet", HttpMethod.POST)]
public sealed class ImportWalletApi : ApiBase<ImportWalletRequest, ImportWalletResponse>;

/// <summary>Lists the account's wallets.</summary>
[ApiPath("/user/getWalletAddressList", HttpMethod.GET)]
public sealed class UserGetWalletAddressListApi : ApiBase<UserGetWalletAddressListRequest, UserGetWalletAddressListResponse>;

/// <summary>Makes another wallet the main one.</summary>
[UnusedByGame]
[ApiPath("/user/changeMainWalletAddress", HttpMethod.POST)]
public sealed class UserChangeMainWalletAddressApi : ApiBase<UserChangeMainWalletAddressRequest, UserChangeMainWalletAddressResponse>;

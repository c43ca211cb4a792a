/*
 * Tests the wallet's address and the password made from it, a personal-message signature over a
 * prefix and the address. Fixed keys with known results tie both to the public standard, and fresh
 * wallets then show which passwords Verify accepts. No network is involved.
 */
namespace Quillmoor.Server.Tests;

public class WalletTests
{
    const string Prefix = WalletPassword.DefaultPrefix;

    /// <summary>
    /// The prefix, leading zeros and surrounding whitespace make no difference; the number alone
    /// decides.
    /// </summary>
    [Theory]
    [InlineData("01")]
    [InlineData(" 0x1\n")]
    [InlineData("0000000000000000000000000000000000000000000000000000000000000001")]
    public void Every_spelling_of_a_key_gives_its_address(string key) =>
        Assert.Equal("0x7e5f4552091a69125d5dfcb7b8c2659029395bdf", new QuillmoorWallet(key).GetPublicAddress());

    /// <summary>
    /// Zero and numbers beyond the order of the curve are refused like text that is no hex. The
    /// wallet is built before the assertion runs, so its constructor must accept any text and leave
    /// the error to GetPublicAddress.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("00")]
    [InlineData("12 34")]
    [InlineData("quill")]
    [InlineData("FFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFFF")]
    public void A_text_that_is_no_key_has_no_address(string key) =>
        Assert.Throws<FormatException>(new QuillmoorWallet(key).GetPublicAddress);

    /// <summary>
    /// Only the last digit is a capital; the rest is lower case. Code that compares passwords as
    /// text depends on that.
    /// </summary>
    [Fact]
    public void The_password_is_a_standard_personal_signature_with_a_capital_at_the_end() => Assert.Equal(
        "0xb91467e570a6466aa9e9876cbcd013baba02900b8979d43fe208a4a4f339f5fd" +
        "6007e74cd82e037b800186422fc2da167c747ef045e5d18a5f5d4300f8e1a0291C",
        WalletPassword.Sign("Some ", "0x41722a621b64a7d76e3b1e1648d6c78fd7457b50260fd9d158f37c8ffd9ebfb4", "data"));

    [Fact]
    public void A_login_signs_the_prefix_and_the_address() => Assert.Equal(
        "0x80b348085cf15c93f26c115dd23381f3ce14b73784407cd4427a192e1735483a" +
        "686ee87e8d243b52e490597f533b24120faa23844fde00e99034fa417b9308f81C",
        WalletPassword.Sign("testonly", "01", new QuillmoorWallet("01").GetPublicAddress()));

    [Fact]
    public void Only_the_owner_of_an_address_can_make_its_password()
    {
        QuillmoorWallet owner = new(), thief = new();
        string address = owner.GetPublicAddress(), password = WalletPassword.Sign(Prefix, owner.PrivateKey, address);
        // Spoils one thing at a time: a missing or zero recovery byte, zero or non-hex numbers,
        // another first number, another signer, another prefix. The first number ends at character
        // 66, that is 2 for "0x" and 64 digits, so the rest of the good password follows from
        // there. None may make Verify throw.
        string?[] forgeries =
        [
            null, "", password[..^2], password[..^2] + "00", "0x" + new string('0', 128) + "1B", "0x" + new string('z', 130),
            "0x" + "5".PadLeft(64, '0') + password[66..],
            WalletPassword.Sign(Prefix, thief.PrivateKey, address), WalletPassword.Sign("otherapp", owner.PrivateKey, address),
        ];

        Assert.True(WalletPassword.Verify(Prefix, address, password));
        Assert.All(forgeries, forged => Assert.False(WalletPassword.Verify(Prefix, address, forged)));
    }
}

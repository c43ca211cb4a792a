using System.Text;
using System.Text.Json;
using Quillmoor.KeyService;

namespace Turnkey;

/// <summary>Keys, HPKE, bundles and token signatures, in the forms that Turnkey's enclaves use.</summary>
public static partial class Crypto
{
    internal static readonly UTF8Encoding StrictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>The byte strings are copies, so that no caller can change them for the others.</summary>
    public static class Constants
    {
        public const int UNCOMPRESSED_PUB_KEY_LENGTH_BYTES = 65;

        /// <summary>RFC 9180, 5.1: the base mode, the hash of an empty psk_id, and the hash of the info "turnkey_hpke".</summary>
        static readonly byte[] KeyScheduleContext = Convert.FromHexString(
            "00"
            + "8fc3aeb832490a4b5ab3e42023287db29a1f4bc7c222c0df228727b70a402112"
            + "2f3f04e9206cd12413503529b47ac6a630b92ec4cf7d234508d0af9771c99e50");

        /// <summary>DHKEM(P-256, HKDF-SHA256).</summary>
        public static byte[] SUITE_ID_1 => [.. "KEM"u8, 0x00, 0x10];

        /// <summary>The same KEM with HKDF-SHA256 and AES-256-GCM.</summary>
        public static byte[] SUITE_ID_2 => [.. "HPKE"u8, 0x00, 0x10, 0x00, 0x01, 0x00, 0x02];

        public static byte[] HPKE_VERSION => [.. "HPKE-v1"u8];
        public static byte[] LABEL_SECRET => [.. "secret"u8];
        public static byte[] LABEL_EAE_PRK => [.. "eae_prk"u8];
        public static byte[] LABEL_SHARED_SECRET => [.. "shared_secret"u8];
        public static byte[] AES_KEY_INFO => BuildLabeledInfo([.. "key"u8], KeyScheduleContext, SUITE_ID_2, AesKeyLength);
        public static byte[] IV_INFO => BuildLabeledInfo([.. "base_nonce"u8], KeyScheduleContext, SUITE_ID_2, NonceLength);

        public static string PRODUCTION_SIGNER_SIGN_PUBLIC_KEY => Deployment.Current.SignerPublicKey;
        public static string PRODUCTION_NOTARIZER_SIGN_PUBLIC_KEY => Deployment.Current.NotarizerPublicKey;

        /// <summary>Further signers that count while the enclave changes its key.</summary>
        public static IReadOnlyList<string> ROTATION_SIGNER_SIGN_PUBLIC_KEYS => [];
    }

    /// <summary>Hears why something was refused. No secret is ever named.</summary>
    public static class Diagnostics
    {
        public static Action<string>? OnWarning { get; set; }

        public static void Warn(string message) => OnWarning?.Invoke(message);
    }

    internal static string? GetStringOrNull(JsonElement element, string name) =>
        element.ValueKind == JsonValueKind.Object && element.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String
            ? value.GetString()
            : null;
}

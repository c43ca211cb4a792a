using System.Security.Cryptography;
using System.Xml.Linq;

namespace Quillmoor.Desktop;

/// <summary>The list by which a Mac knows that no file of a bundle has been changed, lost or added since it was signed.</summary>
static class ResourceSeals
{
    // What the list has to cover. Macs accept these rules only, word for word, though most speak of folders that the game doesn't have.
    const string Rules = """
          <key>rules2</key>
          <dict>
            <key>.*\.dSYM($|/)</key><dict><key>weight</key><real>11</real></dict>
            <key>^(.*/)?\.DS_Store$</key><dict><key>omit</key><true/><key>weight</key><real>2000</real></dict>
            <key>^(Frameworks|SharedFrameworks|PlugIns|Plug-ins|XPCServices|Helpers|MacOS|Library/(Automator|Spotlight|LoginItems))/</key>
            <dict><key>nested</key><true/><key>weight</key><real>10</real></dict>
            <key>^.*</key><true/>
            <key>^Info\.plist$</key><dict><key>omit</key><true/><key>weight</key><real>20</real></dict>
            <key>^PkgInfo$</key><dict><key>omit</key><true/><key>weight</key><real>20</real></dict>
            <key>^Resources/</key><dict><key>weight</key><real>20</real></dict>
            <key>^Resources/.*\.lproj/</key><dict><key>optional</key><true/><key>weight</key><real>1000</real></dict>
            <key>^Resources/.*\.lproj/locversion.plist$</key><dict><key>omit</key><true/><key>weight</key><real>1100</real></dict>
            <key>^Resources/Base\.lproj/</key><dict><key>weight</key><real>1010</real></dict>
            <key>^[^/]+$</key><dict><key>nested</key><true/><key>weight</key><real>10</real></dict>
            <key>^embedded\.provisionprofile$</key><dict><key>weight</key><real>20</real></dict>
            <key>^version\.plist$</key><dict><key>weight</key><real>20</real></dict>
          </dict>
        """;

    public static string Of(string contents)
    {
        var files = Directory.GetFiles(Path.Combine(contents, "Resources"), "*", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(contents, file).Replace('\\', '/'), Content: File.ReadAllBytes(file)))
            .OrderBy(file => file.Name, StringComparer.Ordinal)
            .Select(file => $"{new XElement("key", file.Name)}<dict><key>hash2</key><data>{HashOf(file.Content)}</data></dict>");
        return $"""
            <?xml version="1.0" encoding="UTF-8"?>
            <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
            <plist version="1.0">
            <dict>
              <key>files2</key>
              <dict>
            {string.Join('\n', files)}
              </dict>
            {Rules}
            </dict>
            </plist>

            """;
    }

    static string HashOf(byte[] content) => Convert.ToBase64String(SHA256.HashData(content));
}

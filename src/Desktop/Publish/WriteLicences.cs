using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Writes a file for each package whose files the game brings along: who made it, and the licence texts that lie in the package. Many
/// packages only name a well-known licence, whose text then comes from <see cref="Texts"/>.
/// </summary>
public sealed class WriteLicences : Task
{
    private static readonly string[] Beginnings = { "LICENSE", "LICENCE", "THIRD-PARTY", "THIRDPARTY", "NOTICE" };

    /// <summary>The folders of the packages.</summary>
    [Required]
    public string[] Packages { get; set; }

    /// <summary>The folder with the texts of well-known licences.</summary>
    [Required]
    public string Texts { get; set; }

    [Required]
    public string Folder { get; set; }

    public override bool Execute()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, true);
        Directory.CreateDirectory(Folder);
        foreach (string package in Packages.Select(Path.GetFullPath).Distinct())
            Write(package);

        return !Log.HasLoggedErrors;
    }

    private void Write(string package)
    {
        var about = XDocument.Load(Directory.GetFiles(package, "*.nuspec").Single()).Root.Elements().First().Elements()
            .GroupBy(entry => entry.Name.LocalName).ToDictionary(entries => entries.Key, entries => entries.First().Value);
        string licence = about.ContainsKey("license") ? about["license"] : "";
        var parts = new List<string> { about["id"] + " " + about["version"] + "\n" + About(about, "authors") + About(about, "copyright") };
        parts.AddRange(Directory.GetFiles(package).Where(IsLicence).OrderBy(file => file, StringComparer.Ordinal).Select(File.ReadAllText));
        string known = Path.Combine(Texts, licence + ".txt");
        if (parts.Count == 1 && File.Exists(known)) parts.Add(File.ReadAllText(known));
        if (parts.Count == 1)
            Log.LogError("The package {0} brings no licence text, and that of \"{1}\" isn't in {2}", about["id"], licence, Texts);

        File.WriteAllText(Path.Combine(Folder, about["id"] + ".txt"), string.Join("\n", parts));
    }

    private static bool IsLicence(string file) =>
        Beginnings.Any(beginning => Path.GetFileName(file).StartsWith(beginning, StringComparison.OrdinalIgnoreCase));

    private static string About(Dictionary<string, string> about, string entry) => about.ContainsKey(entry) ? about[entry] + "\n" : "";
}

using System;
using System.IO;
using System.Linq;
using System.Text;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>Writes the largest picture of the program's icon in the forms that Linux and macOS take.</summary>
public sealed class WriteIcons : Task
{
    private const int Head = 8;

    [Required]
    public string Icon { get; set; }

    [Required]
    public string Folder { get; set; }

    public override bool Execute()
    {
        byte[] icon = File.ReadAllBytes(Icon);

        // The first picture has 256 pixels. Its size and place are the last numbers of its entry.
        byte[] picture = icon.Skip(BitConverter.ToInt32(icon, 18)).Take(BitConverter.ToInt32(icon, 14)).ToArray();
        Directory.CreateDirectory(Folder);
        File.WriteAllBytes(Path.Combine(Folder, "CatCafe.png"), picture);
        byte[] entry = Named("ic08", picture);
        File.WriteAllBytes(Path.Combine(Folder, "CatCafe.icns"), Named("icns", entry));
        return true;
    }

    private static byte[] Named(string name, byte[] data)
    {
        byte[] length = BitConverter.GetBytes(Head + data.Length).Reverse().ToArray();
        return Encoding.ASCII.GetBytes(name).Concat(length).Concat(data).ToArray();
    }
}

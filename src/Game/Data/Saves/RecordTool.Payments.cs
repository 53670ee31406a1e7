/*
 * Packs the first two save folders into archives and uploads them in one record, with the outcome
 * only logged. The flush has to come first, as packing reads the files on disk.
 */
using System.Globalization;
using Engine;
using KVX;
using QVFW;

namespace Gloabal;

public static partial class RecordTool
{
    /// <summary>
    /// A set of its own: log8d.log and log8g.log leave the archives of the transfer, the recovery
    /// and the local backup alone.
    /// </summary>
    private const string AfterPayment = "log8";

    /// <summary>Leaves a copy of the save with the support, named after the player, the price and the time.</summary>
    public static void Record_Savedata_Payafter(int price)
    {
        ZRK_Files.Flush();
        string data = PackAfterPayment(0), game = PackAfterPayment(1);
        if (data.Length == 0 || game.Length == 0)
        {
            // One folder that could not be packed is enough to send nothing.
            return;
        }
        var record = new HttpEntity.GameDataBean
        {
            f_name = string.Create(CultureInfo.InvariantCulture, $"{User.userId}_{price}_{World.Current.Time.Date:yyyy_MM_dd_HH_mm_ss}"),
            game_ver = "",
            data_zip = data,
            game_zip = game,
            guide_zip = "",
            sign = "payafter",
            noncestr = "pay",
        };
        HttpManager.Instance.Request_UploadGameData(
            record, reply => Log.Info("Save after payment: " + reply), error => Log.Error("Save after payment: " + error));
    }

    private static string PackAfterPayment(int part)
    {
        var (folder, letter, _) = Parts[part];
        string archive = $"{AfterPayment}{letter}.log";
        return SharpZipExtension.ZipDirWithPath(archive, folder) && Files.Read(archive) is { } packed
            ? EncodingExtensions.ToBase62(packed)
            : "";
    }
}

#!/bin/sh
# Puts the game into the desktop's menu of applications, with its icon. Run it again after moving the folder.
set -eu
folder=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
# In a quoted command these characters have a meaning of their own, and so has a backslash in any value.
program=$(printf '%s' "$folder/CatCafe" | sed -e 's/[\\"`$]/\\&/g' -e 's/\\/\\\\/g' -e 's/%/%%/g')
icon=$(printf '%s' "$folder/CatCafe.png" | sed 's/\\/\\\\/g')
cat > "$menu/CatCafe.desktop" <<END
[Desktop Entry]
Type=Application
Name=猫咪小馆
Comment=经营一家有猫的咖啡馆
Exec="$program"
Icon=$icon
Categories=Game;Simulation;
StartupWMClass=CatCafe
END
echo "猫咪小馆已经放进应用菜单。"
